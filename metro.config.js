const { dirname, join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const standIns = require('./scripts/standIns.cjs');
const given = require('./scripts/settings.cjs');

const config = getDefaultConfig(__dirname);

// Settings are written into the code when it is bundled: other settings, other cache.
const { EXPO_PUBLIC_SANDBOX = '' } = process.env;
/** Real servers need real vendors. */
const isSimulated = EXPO_PUBLIC_SANDBOX && !given.environments;
/** A browser has none: with real servers it takes the phone's half of these, which finds no module and says so. */
const played = /(kovan-platform[\\/](?:cameraView|carrierLogin|messaging|push|wechat)[\\/]index)\.web(\.ts)$/;
config.cacheVersion = [config.cacheVersion, JSON.stringify(given), EXPO_PUBLIC_SANDBOX].join('|');

/**
 * Packages that reach for a whole library where they need one part of it would bring all of it into what everybody
 * waits for in a browser. Here each gets the part.
 */
const parts = [
  [/@react-navigation\/stack\//, /\/InteractionManager(\.js)?$/, 'interactions'],
  [/@react-navigation\/stack\//, /^react-native-screens$/, 'screens'],
  [/@react-navigation\/(stack\/|elements\/.*\/Header\/)/, /^color$/, 'color'],
  [/@react-navigation\/core\//, /\/get(Action|Path|State)From(Path|State)(\.js)?$/, 'paths'],
  [/@react-navigation\/elements\//, /\/HeaderSearchBar(\.js)?$/, 'none'],
  [/@shopify\/flash-list\//, /^react-native-web\/dist\/index$/, 'listViews'],
  [/react-native-web\/.*\/Animated\//, /\/Animated(Flat|Section)List$/, 'none'],
];

config.resolver.resolveRequest = (context, name, platform) => {
  const part =
    platform === 'web' &&
    parts.find(([from, wanted]) => wanted.test(name) && from.test(context.originModulePath));
  if (part) return { type: 'sourceFile', filePath: join(__dirname, 'scripts/web', `${part[2]}.js`) };
  const found = context.resolveRequest(context, name, platform);
  if (platform === 'web' && given.environments && found.filePath)
    return { ...found, filePath: found.filePath.replace(played, '$1$2') };
  if (platform === 'web' || !isSimulated || !found.filePath) return found;
  const [, capability] = /kovan-platform[\\/](\w+)[\\/]index\.tsx?$/.exec(found.filePath) ?? [];
  const standIn = Object.hasOwn(standIns, capability) && standIns[capability];
  return standIn ? { ...found, filePath: join(dirname(found.filePath), standIn) } : found;
};

module.exports = config;
