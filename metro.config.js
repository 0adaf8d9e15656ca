const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
require('./scripts/settings.cjs');

const config = getDefaultConfig(__dirname);

// Settings are written into the code when it is bundled: other settings, other cache.
const { EXPO_PUBLIC_SETTINGS = '', EXPO_PUBLIC_SANDBOX = '' } = process.env;
config.cacheVersion = [config.cacheVersion, EXPO_PUBLIC_SETTINGS, EXPO_PUBLIC_SANDBOX].join('|');

/**
 * Packages that reach for a whole library where they need one part of it would bring all of it into the first
 * bundle of the browser. Here each gets the part.
 */
const parts = [
  [/@react-navigation\/stack\//, /\/InteractionManager(\.js)?$/, 'interactions'],
  [/@react-navigation\/stack\//, /^react-native-screens$/, 'screens'],
  [/@react-navigation\/(stack\/|elements\/.*\/Header\/)/, /^color$/, 'color'],
  [/react-native-web\/.*\/Animated\//, /\/Animated(Flat|Section)List$/, 'none'],
];

config.resolver.resolveRequest = (context, name, platform) => {
  const part =
    platform === 'web' &&
    parts.find(([from, wanted]) => wanted.test(name) && from.test(context.originModulePath));
  return part
    ? { type: 'sourceFile', filePath: join(__dirname, 'scripts/web', `${part[2]}.js`) }
    : context.resolveRequest(context, name, platform);
};

module.exports = config;
