const { existsSync, readFileSync } = require('node:fs');
const { join } = require('node:path');

/**
 * Whatever bundles the app, a phone's build tools too, reads the app's and the bundler's configuration first, and
 * both load this file: so every build has the settings of `settings.json`.
 */
const file = join(__dirname, '..', 'settings.json');
if (existsSync(file))
  process.env.EXPO_PUBLIC_SETTINGS ??= JSON.stringify(JSON.parse(readFileSync(file, 'utf8')));

module.exports = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}');
