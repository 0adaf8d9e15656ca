/**
 * Bundles the app: `node scripts/export.mjs web` or `android` into dist/<platform>. With `test` in front of them it is
 * for the tests: into dist/test, and always with the sandbox behind it.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { bin, buildEnv, installPackages, must, root, sandboxOnly } from './lib.mjs';
import { digestSources, markBuilt } from './sources.mjs';

installPackages();
const given = process.argv.slice(2);
const isTest = given[0] === 'test';
const platforms = isTest ? given.slice(1) : given;
const folder = isTest ? 'dist/test' : 'dist';
/** For the browser, what nothing imports is left out of the libraries. */
const lean = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' };
const digest = digestSources();
for (const platform of platforms)
  must(bin('expo'), ['export', '--platform', platform, '--output-dir', `${folder}/${platform}`], {
    ...buildEnv(),
    ...(isTest && sandboxOnly),
    ...(platform === 'web' && lean),
  });

/**
 * The bundler puts what several screens share in front of the first bundle, which does without it. Here the page only
 * names it, and `src/app/sharedFirst.web.ts` loads it.
 */
if (platforms.includes('web')) {
  const page = join(root, folder, 'web/index.html');
  const html = readFileSync(page, 'utf8');
  const [script, path] = /<script src="([^"]*__common[^"]*)" defer><\/script>/.exec(html);
  writeFileSync(page, html.replace(script, '').replace('<body>', `<body data-shared="${path}">`));
  if (isTest) markBuilt(digest);
}
