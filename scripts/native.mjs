/**
 * Writes the phones' native projects, away from the repository: a new SDK may have moved what `app.config.js` changes in
 * them. Whether they compile only the platforms' own tools can tell.
 */
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bin, buildEnv, must, root } from './lib.mjs';

const folder = mkdtempSync(join(tmpdir(), 'native-'));
for (const part of ['app.json', 'app.config.js', 'package.json', 'packages', 'scripts', 'src/assets/app'])
  cpSync(join(root, part), join(folder, part), { recursive: true });
symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
// It leaves its template where temporary files go.
must(bin('expo'), ['prebuild', '--no-install'], { ...buildEnv(), TMPDIR: folder }, folder);
rmSync(folder, { recursive: true });
