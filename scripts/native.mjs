/**
 * Creates the native projects outside of the repository, to check that `app.config.js` can still make its
 * changes in them, for example after an SDK update. Only the platforms' own tools can tell whether the
 * projects compile.
 */
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bin, buildEnv, must, root } from './lib.mjs';

const folder = mkdtempSync(join(tmpdir(), 'native-'));
for (const part of ['app.json', 'app.config.js', 'package.json', 'packages', 'scripts', 'src/assets/app'])
  cpSync(join(root, part), join(folder, part), { recursive: true });
symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
// `prebuild` leaves its template in TMPDIR. In this folder it is deleted with the rest.
must(bin('expo'), ['prebuild', '--no-install'], { ...buildEnv(), TMPDIR: folder }, folder);
rmSync(folder, { recursive: true });
