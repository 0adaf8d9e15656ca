// `npm run e2e`: the tests in a real browser, or those of the files named: `npm run e2e -- wallet`.
import { bin, findShell, installBrowser, installPackages, must } from './lib.mjs';
import { buildForTests } from './sources.mjs';

installPackages();
const BROWSER_PATH = installBrowser();
// APP_DIST names another build to test.
if (!process.env.APP_DIST) buildForTests();
must(bin('playwright'), ['test', ...process.argv.slice(2)], { BROWSER_PATH, SHELL_PATH: findShell() });
