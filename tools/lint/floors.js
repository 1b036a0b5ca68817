// The layers of `src`, lowest first: a file imports only from its own layer and lower ones. Screens of one subject do not
// import from another subject, and only `src/platform` uses the phone's libraries.
const { readdirSync } = require('node:fs');

const house = require('./rules');

const LAYERS = [
  'src/assets',
  'src/utils',
  'src/platform',
  'src/app',
  'src/components',
  'src/modules',
  'src/pages',
  'src/app/navigation',
];

const upward = LAYERS.map((layer, place) => ({
  target: layer === 'src/app' ? 'src/app/!(navigation){,/**}' : layer,
  from: LAYERS.slice(place + 1),
  message: 'Imports lead down the list of folders in the README.',
}));

const apart = readdirSync('src/pages').map((subject) => ({
  target: `src/pages/${subject}`,
  from: 'src/pages',
  except: [subject],
  message: 'Two subjects share code through src/components.',
}));

module.exports = [
  {
    files: ['src/**'],
    ignores: ['src/platform/**', '**/*.test.*'],
    plugins: { house },
    rules: { 'house/libraries-in-platform': 'error' },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.*'],
    rules: {
      'import/no-restricted-paths': ['error', { zones: [...upward, ...apart] }],
      'import/no-cycle': [
        'error',
        { ignoreExternal: true, allowUnsafeDynamicCyclicDependency: true },
      ],
    },
  },
];
