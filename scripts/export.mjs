/**
 * Bundles the app: `node scripts/export.mjs web` or `android` writes to dist/<platform>. With `test` before
 * the platforms, the bundles are for the tests: they go to dist/test and always use the sandbox.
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
/** Environment variables that make the bundler remove unused library code. Only for the browser. */
const lean = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' };
const digest = digestSources();
for (const platform of platforms)
  must(bin('expo'), ['export', '--platform', platform, '--output-dir', `${folder}/${platform}`], {
    ...buildEnv(),
    ...(isTest && sandboxOnly),
    ...(platform === 'web' && lean),
  });

/**
 * Removes the script tag of the code that several screens share: the bundler puts it before the first bundle,
 * which doesn't need it. The page keeps only the path, from which `src/app/sharedFirst.web.ts` loads that
 * code later.
 */
if (platforms.includes('web')) {
  const page = join(root, folder, 'web/index.html');
  const html = readFileSync(page, 'utf8');
  const [script, path] = /<script src="([^"]*__common[^"]*)" defer><\/script>/.exec(html);
  writeFileSync(page, html.replace(script, '').replace('<body>', `<body data-shared="${path}">`));
  if (isTest) markBuilt(digest);
}
