// Set here, since the test workers inherit it; a set-up file would run too late.
process.env.TZ = 'Asia/Shanghai';

const phone = (system, testMatch) => ({
  preset: `jest-expo/${system}`,
  roots: ['<rootDir>/src', '<rootDir>/e2e'],
  testMatch,
  setupFilesAfterEnv: ['<rootDir>/jest.setup.js'],
});

// x.test.ts: logic on Node. x.test.tsx: components, as on Android. x.phones.test.tsx: also as on iOS.
module.exports = {
  // A busy machine is slow.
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
    phone('android', ['**/*.test.tsx']),
    phone('ios', ['**/*.phones.test.tsx']),
  ],
};
