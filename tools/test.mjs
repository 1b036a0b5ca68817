// npm test: everything that must hold, in the order in which faults show soonest. Ends at the first fault.
import { spawnSync } from 'node:child_process';
import { resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
const node = process.execPath;
const tsc = 'node_modules/typescript7/bin/tsc';

const steps = [
  ['types, browser side', node, tsc, '-p', '.', '--noEmit'],
  ['types, phone side', node, tsc, '-p', 'tsconfig.native.json', '--noEmit'],
  ['floors', node, 'tools/check-floors.mjs'],
  ['lint', node, 'node_modules/eslint/bin/eslint.js', '--concurrency=4', '.'],
  ['format', node, 'node_modules/prettier/bin/prettier.cjs', '--check', '--log-level=warn', '.'],
  ['unit tests', node, 'node_modules/jest/bin/jest.js', '--forceExit'],
  ['web export', node, 'tools/build-web.mjs'],
  [
    'phone bundles',
    ...[node, 'node_modules/expo/bin/cli', 'export', '-p', 'android', '-p', 'ios'],
    ...['--no-bytecode', '--output-dir', 'dist-phones'],
  ],
  ['browser', 'sh', 'tools/install-browser.sh'],
  ['journeys', node, 'node_modules/@playwright/test/cli.js', 'test'],
];

for (const [name, command, ...args] of steps) {
  console.log(`\n== ${name}`);
  const start = Date.now();
  const { status } = spawnSync(command, args, { cwd: root, env, stdio: 'inherit' });
  if (status !== 0) {
    console.error(`\n${name}: failed`);
    process.exit(status ?? 1);
  }
  console.log(`${name}: ${((Date.now() - start) / 1000).toFixed(1)} s`);
}
