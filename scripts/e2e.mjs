// `npm run e2e`: runs the tests in a real browser. `npm run e2e -- wallet` runs only the files with that word
// in their path.
import { bin, findShell, installBrowser, installPackages, must } from './lib.mjs';
import { buildForTests } from './sources.mjs';

installPackages();
const BROWSER_PATH = installBrowser();
// APP_DIST is the folder of another build, to test that one instead.
if (!process.env.APP_DIST) buildForTests();
must(bin('playwright'), ['test', ...process.argv.slice(2)], { BROWSER_PATH, SHELL_PATH: findShell() });
