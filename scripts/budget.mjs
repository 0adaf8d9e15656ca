// Fails when what everybody waits for has grown too heavy.
import { buildForTests, testBuild } from './sources.mjs';
import { bundles, firstBundle } from './weight.mjs';

buildForTests();
const budgets = [
  // 1.2 times an empty app with the same navigator.
  ['First bundle', firstBundle(testBuild), 271],
  // What any two parts of the app share, the stores before the home with the lines of all routes, and its screen.
  ['Before the home', bundles(testBuild, ['__common', 'homeStores', 'HomeTabPage']), 410],
];

for (const [name, size, most] of budgets) {
  console.log(`${name}: ${size.toFixed(1)} KB compressed, of at most ${most}`);
  if (size > most) process.exitCode = 1;
}
