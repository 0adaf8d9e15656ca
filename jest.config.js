const standIns = require('./scripts/standIns.cjs');

// What transforms the code reads the app's configuration, and with it `settings.json`.
Object.assign(process.env, { EXPO_PUBLIC_SETTINGS: '{}', ANDROID_KEYSTORE: '' });

const shared = { moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' } };

/** On the phone too, the sandbox stands in for vendors. */
const simulated = Object.entries(standIns)
  .filter(([, file]) => file === 'index.web.ts')
  .map(([name, file]) => [`^kovan-platform/${name}$`, `<rootDir>/packages/kovan-platform/${name}/${file}`]);

const phone = {
  moduleNameMapper: { ...shared.moduleNameMapper, ...Object.fromEntries(simulated) },
  displayName: 'phone',
  setupFilesAfterEnv: ['<rootDir>/sandbox/phone.ts'],
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/{src,packages}/**/*.phone.test.tsx'],
  transform: { '\\.mjs$': 'babel-jest' },
  // A phone gets the modern form of these packages, which plain CommonJS can't read.
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native|@react-navigation|expo|@expo|mobx|htmlparser2|d3-))',
  ],
};

module.exports = {
  // Toasts and forms keep short timers that no test waits for.
  forceExit: true,
  // A busy machine takes its time to load the whole app.
  testTimeout: 30_000,
  projects: [
    {
      ...shared,
      displayName: 'rules',
      preset: 'jest-expo/web',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{src,packages,sandbox}/**/*.test.{ts,tsx}'],
      testPathIgnorePatterns: ['/node_modules/', '\\.phone\\.test\\.tsx$'],
    },
    phone,
    { ...phone, displayName: 'iPhone', preset: 'jest-expo/ios' },
  ],
};
