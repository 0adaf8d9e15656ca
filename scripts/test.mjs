// `npm test`: installs what is missing, then runs every check that a change must pass.
import { bin, installBrowser, installPackages, must } from './lib.mjs';

installPackages();
installBrowser();

must('npm', ['run', 'types']);
must(bin('biome'), ['check', '.']);
must(bin('jest'), []);
must('node', ['scripts/export.mjs', 'web']);
must('node', ['scripts/budget.mjs']);
must('node', ['scripts/e2e.mjs']);
must('node', ['scripts/export.mjs', 'android']);
