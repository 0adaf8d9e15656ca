import { execFile, spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..');
export const bin = (name) => join(root, 'node_modules', '.bin', name);

/** Runs a command and shows its output. Returns whether it succeeded. */
export function run(command, args = [], env = {}, cwd = root) {
  const { status } = spawnSync(command, args, { cwd, stdio: 'inherit', env: { ...process.env, ...env } });
  return status === 0;
}

const tellFailure = (command, args) => console.error(`\n失败：${command} ${args.join(' ')}`);

export function must(command, args, env, cwd) {
  if (run(command, args, env, cwd)) return;
  tellFailure(command, args);
  process.exit(1);
}

export const start = (command, args, env = {}, keys = 'inherit') =>
  spawn(command, args, { cwd: root, stdio: [keys, 'inherit', 'inherit'], env: { ...process.env, ...env } });

/**
 * Runs two commands in parallel, and exits with an error if either fails. The second one's output is shown
 * only if that one fails.
 */
export async function mustBoth([loud, ...loudArgs], [quiet, ...quietArgs]) {
  const quietEnd = promisify(execFile)(quiet, quietArgs, { cwd: root, maxBuffer: Infinity }).catch(
    (failure) => failure,
  );
  const [status] = await once(start(loud, loudArgs), 'exit');
  const end = await quietEnd;
  if (end instanceof Error) {
    console.error(end.stdout + end.stderr);
    tellFailure(quiet, quietArgs);
  }
  if (status !== 0) tellFailure(loud, loudArgs);
  if (end instanceof Error || status !== 0) process.exit(1);
}

const digest = (file) =>
  createHash('sha256')
    .update(readFileSync(join(root, file)))
    .digest('hex');

/**
 * Installs the packages if the lock file has changed since the last time, or if they aren't installed yet.
 */
export function installPackages() {
  const mark = join(root, 'node_modules', '.installed');
  const lock = digest('package-lock.json');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) return;
  must('npm', ['install', '--no-save', '--no-audit', '--no-fund']);
  mkdirSync(dirname(mark), { recursive: true });
  writeFileSync(mark, lock);
}

/** Returns environment variables with which the bundler works offline and leaves the repository unchanged. */
export const buildEnv = () => ({
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  // Otherwise the bundler changes tsconfig.json on every start.
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  // Ignore the signing key store: if one is set, the build refuses to use the sandbox.
  ANDROID_KEYSTORE: '',
});

/**
 * Replaces `settings.json` with empty settings, so that the app uses the sandbox: tests sign in and pay,
 * which must not reach real servers.
 */
export const sandboxOnly = { EXPO_PUBLIC_SETTINGS: '{}' };

const found = (name) => {
  const { status, stdout } = spawnSync('which', [name], { encoding: 'utf8' });
  return status === 0 ? stdout.trim() : undefined;
};

/** Returns the browser for the tests: the one in BROWSER_PATH, or an installed Chromium or Chrome. */
export const findBrowser = () =>
  process.env.BROWSER_PATH ||
  ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'].map(found).find(Boolean);

const shell = 'chromium-headless-shell';

/**
 * Returns Debian's headless Chromium if it is installed, unless BROWSER_PATH is set. It runs no browser
 * interface, such as the address bar, so most tests take a third less time.
 */
export const findShell = () => (process.env.BROWSER_PATH ? undefined : found(shell));

const hasChineseFont = () =>
  spawnSync('fc-list', [':lang=zh', 'family'], { encoding: 'utf8' }).stdout?.trim().length > 0;

/**
 * Returns the browser for the tests. On Debian and its relatives, installs a missing browser or Chinese font;
 * elsewhere, exits with a message if there is no browser.
 */
export function installBrowser() {
  const missing = [!findBrowser() && 'chromium', !hasChineseFont() && 'fonts-noto-cjk'].filter(Boolean);
  if (process.platform === 'linux' && missing.length && found('apt-get')) {
    const sudo = process.getuid?.() === 0 ? [] : ['sudo'];
    const apt = (...args) => {
      const [command, ...rest] = [...sudo, 'apt-get', ...args];
      return run(command, rest, { DEBIAN_FRONTEND: 'noninteractive' });
    };
    apt('update', '-qq');
    apt('install', '-y', '-qq', ...missing);
    // Install this package separately: distributions other than Debian may lack it, and the tests run without
    // it, too.
    if (missing.includes('chromium')) apt('install', '-y', '-qq', shell);
  }
  const browser = findBrowser();
  if (browser) return browser;
  console.error('没有找到浏览器：请安装 Chromium 或 Chrome，或用 BROWSER_PATH 指定。');
  process.exit(1);
}
