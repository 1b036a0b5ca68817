// Workers take it from here; a set-up file comes too late.
process.env.TZ = 'Asia/Shanghai';

const phone = (system, testMatch) => ({
  preset: `jest-expo/${system}`,
  roots: ['<rootDir>/src', '<rootDir>/e2e'],
  testMatch,
  setupFilesAfterEnv: ['<rootDir>/jest.setup.js'],
});

// x.test.ts: logic on plain Node. x.test.tsx: components on the phones' side; x.phones.test.tsx: on an iPhone as well.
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
    phone('android', ['**/*.test.tsx']),
    phone('ios', ['**/*.phones.test.tsx']),
  ],
};
