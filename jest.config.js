// Workers take it from here; a set-up file comes too late.
process.env.TZ = 'Asia/Shanghai';

// x.test.ts: logic on plain Node. x.test.tsx: components on the phones' side.
module.exports = {
  // A busy machine may take its time.
  testTimeout: 30_000,
  projects: [
    {
      displayName: 'logic',
      testEnvironment: 'node',
      roots: ['<rootDir>/src', '<rootDir>/sandbox', '<rootDir>/tools'],
      testMatch: ['**/*.test.ts'],
      moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
      transform: {
        '\\.[jt]sx?$': [
          'babel-jest',
          { caller: { name: 'metro', bundler: 'jest', platform: 'web' } },
        ],
      },
      transformIgnorePatterns: ['/node_modules/(?!@noble/|qr/|expo/virtual/)'],
      setupFiles: ['<rootDir>/jest.setup.logic.js'],
    },
    {
      preset: 'jest-expo/android',
      roots: ['<rootDir>/src', '<rootDir>/sandbox'],
      testMatch: ['**/*.test.tsx'],
      setupFilesAfterEnv: ['<rootDir>/jest.setup.js'],
    },
  ],
};
