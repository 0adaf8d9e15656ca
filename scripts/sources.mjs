import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { must, root } from './lib.mjs';

/**
 * Everything that the tests' browser build is made of. The tests have a build of their own, which uses the
 * sandbox.
 */
const sources = [
  'src',
  'packages',
  'public',
  'index.ts',
  'package-lock.json',
  'app.json',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'tsconfig.json',
  'scripts/web',
  'scripts/export.mjs',
  'scripts/settings.cjs',
];
export const testBuild = join(root, 'dist/test/web');
const mark = join(testBuild, '.sources');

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

/** Stores the digest of the sources that the tests' build was made from. */
export const markBuilt = (digest) => writeFileSync(mark, digest);

/** Builds the app for the tests, unless there is a build and its sources haven't changed since. */
export function buildForTests() {
  if (existsSync(mark) && readFileSync(mark, 'utf8') === digestSources()) return;
  must('node', ['scripts/export.mjs', 'test', 'web']);
}
