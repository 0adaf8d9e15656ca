import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Categories of system functions for which React Native's part of `pod install` always adds a reason. */
const addedByReactNative = ['FileTimestamp', 'UserDefaults', 'SystemBootTime'];

test("the app's privacy manifest has the reasons that are missing in precompiled packages", () => {
  const { ios } = require('../../app.config.js')({ config: {} });
  const given = JSON.stringify(ios.privacyManifests) + addedByReactNative;
  const packages = dirname(dirname(require.resolve('expo-file-system/package.json')));
  const needed = readdirSync(packages)
    .filter((name) => existsSync(join(packages, name, 'prebuilds')))
    .map((name) => join(packages, name, 'ios/PrivacyInfo.xcprivacy'))
    .filter((file) => existsSync(file))
    .flatMap((file) => readFileSync(file, 'utf8').match(/(?<=NSPrivacyAccessedAPICategory)\w+/g) ?? []);
  expect(needed.filter((name) => !given.includes(name))).toEqual([]);
});
