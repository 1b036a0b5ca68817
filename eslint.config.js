const { defineConfig } = require('eslint/config');

const house = require('./tools/lint/rules');

// This app does not use the React compiler, whose rules take half of the lint time.
const compilerRules = Object.keys(
  require('eslint-plugin-react-hooks').configs.recommended.rules,
).filter((rule) => !/rules-of-hooks|exhaustive-deps/.test(rule));

module.exports = defineConfig([
  { ignores: ['dist*/', 'android/', 'ios/', '.expo/', '.cache/', 'coverage/'] },
  require('eslint-config-expo/flat'),
  require('eslint-config-prettier/flat'),
  {
    rules: Object.fromEntries(compilerRules.map((rule) => [rule, 'off'])),
    languageOptions: { globals: { GOD: 'readonly' } },
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      'no-console': ['error', { allow: ['warn', 'error'] }],
    },
  },
  {
    files: ['src/**'],
    ignores: ['src/platform/**', 'src/components/Touch.tsx'],
    plugins: { house },
    rules: {
      'house/sizes-while-drawing': 'error',
      'no-restricted-imports': [
        'error',
        {
          name: 'react-native',
          importNames: ['Dimensions', 'useWindowDimensions'],
          message: 'The app may fill only a column of the window: use platform/layout/window.',
        },
        {
          name: 'react-native',
          importNames: ['Pressable', 'TouchableOpacity', 'TouchableHighlight'],
          message: 'All buttons react to touches in the same way: use components/Touch.',
        },
      ],
    },
  },
  {
    files: ['src/pages/**', 'src/modules/**'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          name: '@/utils/path',
          allowTypeImports: true,
          message: 'Read answers and params by their shape: use utils/shape.',
        },
      ],
    },
  },
  {
    // Playwright's `use` is not a React hook, and a fixture without dependencies takes {}.
    files: ['e2e/**'],
    rules: { 'react-hooks/rules-of-hooks': 'off', 'no-empty-pattern': 'off' },
  },
  ...require('./tools/lint/floors'),
  { files: ['sandbox/**', 'tools/**'], rules: { 'no-console': 'off' } },
  { files: ['jest.setup.js'], languageOptions: { globals: { jest: 'readonly' } } },
]);
