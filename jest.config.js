const shared = { moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' } };

module.exports = {
  // Toasts and forms keep short timers that no test waits for.
  forceExit: true,
  projects: [
    {
      ...shared,
      displayName: 'rules',
      preset: 'jest-expo/web',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{src,packages,sandbox}/**/*.test.{ts,tsx}'],
      testPathIgnorePatterns: ['/node_modules/', '\\.phone\\.test\\.tsx$'],
    },
    {
      ...shared,
      displayName: 'phone',
      setupFilesAfterEnv: ['<rootDir>/sandbox/phone.ts'],
      preset: 'jest-expo/android',
      testMatch: ['<rootDir>/{src,packages}/**/*.phone.test.tsx'],
      // A phone gets the modern form of these packages, which plain CommonJS can't read.
      transformIgnorePatterns: [
        '/node_modules/(?!((jest-)?react-native|@react-native|@react-navigation|expo|@expo|mobx|htmlparser2|d3-))',
      ],
    },
  ],
};
