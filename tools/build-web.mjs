// Exports the web app into dist, and the test pages of the journeys into dist/stages.
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
const expo = (...args) =>
  execFileSync(process.execPath, ['node_modules/expo/bin/cli', ...args], {
    cwd: root,
    env,
    stdio: ['ignore', 'ignore', 'inherit'],
  });

/** Adds a digest to the names of the fonts, so that browsers can cache them forever. */
function nameFonts() {
  let page = readFileSync(`${root}/dist/index.html`, 'utf8');
  for (const font of readdirSync(`${root}/dist/fonts`)) {
    const bytes = readFileSync(`${root}/dist/fonts/${font}`);
    const digest = createHash('md5').update(bytes).digest('hex');
    const name = font.replace('.', `-${digest}.`);
    renameSync(`${root}/dist/fonts/${font}`, `${root}/dist/fonts/${name}`);
    page = page.replace(`/fonts/${font}`, `/fonts/${name}`);
  }
  writeFileSync(`${root}/dist/index.html`, page);
}

const only = process.argv[2];
if (only !== 'stages') {
  rmSync(`${root}/dist`, { recursive: true, force: true });
  expo('export', '-p', 'web', '--output-dir', 'dist');
  nameFonts();
  // The first screen does not need the code that other screens share: load this code later.
  const page = readFileSync(`${root}/dist/index.html`, 'utf8');
  const shared = /<script src="([^"]*\/__common-[^"]*)"[^>]*><\/script>/;
  writeFileSync(
    `${root}/dist/index.html`,
    page.replace(shared, '<link data-shared as="script" href="$1" />'),
  );
}
if (only !== 'app') {
  expo(
    'export:embed',
    ...['--entry-file', 'e2e/stages/index.tsx', '--platform', 'web', '--dev', 'false'],
    ...['--bundle-output', 'dist/stages/index.js', '--assets-dest', 'dist'],
  );
  const page = readFileSync(`${root}/dist/index.html`, 'utf8')
    .replace(/<script src="[^"]*"[^>]*><\/script>|<link data-shared[^>]*>/g, '')
    .replace('</body>', '<script src="/stages/index.js" defer></script></body>');
  writeFileSync(`${root}/dist/stages/index.html`, page);
}
