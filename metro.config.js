const { dirname, join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const standIns = require('./scripts/standIns.cjs');
const given = require('./scripts/settings.cjs');

const config = getDefaultConfig(__dirname);

// Settings are written into the bundle, so they are part of the cache version below.
const { EXPO_PUBLIC_SANDBOX = '' } = process.env;
/** Whether vendors' modules are simulated. Real servers need the real ones. */
const isSimulated = EXPO_PUBLIC_SANDBOX && !given.environments;
/**
 * Matches the browser versions of vendors' modules that a browser can only simulate. With real servers, the
 * browser's bundle contains the phone versions instead, which report that the native module is missing.
 */
const simulatedModule =
  /(kovan-platform[\\/](?:cameraView|carrierLogin|messaging|push|wechat)[\\/]index)\.web(\.ts)$/;
config.cacheVersion = [config.cacheVersion, JSON.stringify(given), EXPO_PUBLIC_SANDBOX].join('|');

/**
 * Modules to replace in the browser's bundle. Each entry has a pattern for the importing file, one for the
 * imported module, and the file in `scripts/web` to use instead. That file contains only the part that the
 * importing package needs: otherwise, every browser would have to load the whole module at startup.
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
    return { ...found, filePath: found.filePath.replace(simulatedModule, '$1$2') };
  if (platform === 'web' || !isSimulated || !found.filePath) return found;
  const [, capability] = /kovan-platform[\\/](\w+)[\\/]index\.tsx?$/.exec(found.filePath) ?? [];
  const standIn = Object.hasOwn(standIns, capability) && standIns[capability];
  return standIn ? { ...found, filePath: join(dirname(found.filePath), standIn) } : found;
};

module.exports = config;
