// Bundles the app: `node scripts/export.mjs web` or `android` into dist/<platform>.
import { bin, buildEnv, installPackages, must } from './lib.mjs';

installPackages();
const platforms = process.argv.slice(2);
for (const platform of platforms.length ? platforms : ['web', 'android'])
  must(bin('expo'), ['export', '--platform', platform, '--output-dir', `dist/${platform}`], buildEnv());
