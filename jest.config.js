const standIns = require('./scripts/standIns.cjs');

// Use empty settings. The transformer loads the app's configuration, which would otherwise read
// `settings.json`.
Object.assign(process.env, { EXPO_PUBLIC_SETTINGS: '{}', ANDROID_KEYSTORE: '' });

const shared = { moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' } };

/** Mappings that replace phone modules with their browser versions, which use the sandbox. */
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
  // Transform these packages too: for phones they resolve to ES modules, which Jest can't run.
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native|@react-navigation|expo|@expo|mobx|htmlparser2|d3-))',
  ],
};

module.exports = {
  // Exit without waiting for the short timers that toasts and forms leave running.
  forceExit: true,
  // On a busy machine, loading the whole app takes a long time.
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
