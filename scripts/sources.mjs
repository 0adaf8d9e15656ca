import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './lib.mjs';

/** All that the browser build is made of. */
const sources = [
  'src',
  'packages',
  'public',
  'index.ts',
  'package-lock.json',
  'settings.json',
  'app.json',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'tsconfig.json',
  'scripts/web',
  'scripts/export.mjs',
  'scripts/settings.cjs',
];
const mark = join(root, 'dist/web/.sources');

function filesOf(path) {
  const full = join(root, path);
  if (!existsSync(full)) return [];
  if (statSync(full).isFile()) return [path];
  return readdirSync(full)
    .sort()
    .flatMap((name) => filesOf(`${path}/${name}`));
}

export function digestSources() {
  const hash = createHash('sha256');
  for (const file of sources.flatMap(filesOf).filter((name) => !/\.test\.|\.md$/.test(name)))
    hash.update(`${file}\0`).update(readFileSync(join(root, file)));
  return hash.digest('hex');
}

/** Notes what the browser build was made of. */
export const markBuilt = (digest) => writeFileSync(mark, digest);

/** The browser build is there, and nothing that it was made of has changed since. */
export const isBuilt = () => existsSync(mark) && readFileSync(mark, 'utf8') === digestSources();
