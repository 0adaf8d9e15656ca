// Bundles the app: `node scripts/export.mjs web` or `android` into dist/<platform>.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { bin, buildEnv, installPackages, must, root } from './lib.mjs';
import { digestSources, markBuilt } from './sources.mjs';

installPackages();
const given = process.argv.slice(2);
const platforms = given.length ? given : ['web', 'android'];
/** For the browser, what nothing imports is left out of the libraries. */
const lean = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' };
const digest = digestSources();
for (const platform of platforms)
  must(bin('expo'), ['export', '--platform', platform, '--output-dir', `dist/${platform}`], {
    ...buildEnv(),
    ...(platform === 'web' && lean),
  });

/**
 * The bundler puts what several screens share in front of the first bundle, which does without it. Here the page only
 * names it, and `src/app/sharedFirst.web.ts` loads it.
 */
if (platforms.includes('web')) {
  const page = join(root, 'dist/web/index.html');
  const html = readFileSync(page, 'utf8');
  const [script, path] = /<script src="([^"]*__common[^"]*)" defer><\/script>/.exec(html);
  writeFileSync(page, html.replace(script, '').replace('<body>', `<body data-shared="${path}">`));
  markBuilt(digest);
}
