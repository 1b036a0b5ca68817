import { spawnSync } from 'node:child_process';
import { join } from 'node:path';

import { needed } from '@/platform/settings';

/** Reads the app's configuration as an Expo command does, and returns the errors. */
const configure = (command: string, settings: Record<string, string> = {}) =>
  spawnSync(process.execPath, ['-e', 'require("./app.config.js")', 'expo', ...command.split(' ')], {
    cwd: join(__dirname, '../..'),
    env: { PATH: process.env.PATH, NODE_ENV: 'production', ...settings },
    encoding: 'utf8',
  }).stderr;

test('a release without all settings fails and names them; other builds need none', () => {
  const all = Object.keys(needed).map((name) => [`EXPO_PUBLIC_${name}`, 'given'] as const);
  const release = 'export:embed --platform android';
  const onlyHost = { EXPO_PUBLIC_API_HOST: 'https://api.example.com' };
  expect(configure(release, onlyHost)).toMatch(/needs further settings: EXPO_PUBLIC_SIGN_SALT, /);
  expect(configure(release, Object.fromEntries(all))).toBe('');
  expect(configure('run:ios --configuration Release')).toContain('EXPO_PUBLIC_API_HOST');
  expect(configure('export -p android')).toBe('');
  expect(configure('export:embed --platform web')).toBe('');
});
