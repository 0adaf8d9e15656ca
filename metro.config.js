const { getDefaultConfig } = require('expo/metro-config');
require('./scripts/settings.cjs');

const config = getDefaultConfig(__dirname);

// Settings are written into the code when it is bundled: other settings, other cache.
const { EXPO_PUBLIC_SETTINGS = '', EXPO_PUBLIC_SANDBOX = '' } = process.env;
config.cacheVersion = [config.cacheVersion, EXPO_PUBLIC_SETTINGS, EXPO_PUBLIC_SANDBOX].join('|');

module.exports = config;
