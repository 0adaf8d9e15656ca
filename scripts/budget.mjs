// Fails if the code that every user has to wait for has become too large.
import { buildForTests, testBuild } from './sources.mjs';
import { sizeOfBundles, sizeOfFirstBundle } from './weight.mjs';

buildForTests();
const budgets = [
  // 1.2 times the size of an empty app with the same navigator.
  ['First bundle', sizeOfFirstBundle(testBuild), 271],
  // The bundles that load before the home screen shows: the code that several parts of the app share, the
  // home screen's stores with the definitions of all routes, and the screen itself.
  ['Before the home screen', sizeOfBundles(testBuild, ['__common', 'homeStores', 'HomeTabPage']), 410],
];

for (const [name, size, most] of budgets) {
  console.log(`${name}: ${size.toFixed(1)} KB compressed, of at most ${most}`);
  if (size > most) process.exitCode = 1;
}
