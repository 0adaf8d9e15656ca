import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const kilobytes = (file) => gzipSync(readFileSync(file)).length / 1024;

/**
 * Returns the compressed size, in KB, of the scripts up to the bundle that starts the app. Later scripts load
 * while the app is already running.
 */
export function sizeOfFirstBundle(folder) {
  const scripts = [...readFileSync(join(folder, 'index.html'), 'utf8').matchAll(/src="([^"]+\.js)"/g)];
  const last = scripts.findIndex(([, path]) => path.includes('/index-'));
  if (last < 0) throw new Error(`${folder} has no first bundle`);
  return scripts.slice(0, last + 1).reduce((sum, [, path]) => sum + kilobytes(join(folder, path)), 0);
}

/** Returns the compressed size, in KB, of the bundles whose file names begin with these names. */
export function sizeOfBundles(folder, names) {
  const scripts = join(folder, '_expo/static/js/web');
  const files = readdirSync(scripts);
  const fileOf = (name) => files.find((file) => file.startsWith(`${name}-`));
  return names.reduce((sum, name) => sum + kilobytes(join(scripts, fileOf(name))), 0);
}
