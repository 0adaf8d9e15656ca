// `npm test`: installs what is missing, then runs every check that a change must pass.
import { bin, installBrowser, installPackages, must, mustBoth } from './lib.mjs';

installPackages();
installBrowser();

must('npm', ['run', 'types']);
must(bin('biome'), ['check', '.']);
// The bundler leaves most cores idle, so the unit tests run at the same time. The browser tests need all
// cores.
await mustBoth([bin('jest')], ['node', 'scripts/export.mjs', 'test', 'web', 'android', 'ios']);
must('node', ['scripts/budget.mjs']);
must('node', ['scripts/native.mjs']);
must('node', ['scripts/e2e.mjs']);
