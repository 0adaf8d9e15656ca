module.exports = {
  preset: 'jest-expo/web',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/{src,packages,sandbox}/**/*.test.{ts,tsx}'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  // Toasts and forms keep short timers that no test waits for.
  forceExit: true,
};
