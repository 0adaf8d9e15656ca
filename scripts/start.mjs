// `npm start`: installs what is missing, starts the sandbox and the app, and opens it at phone size.
import { createRequire } from 'node:module';
import { createServer } from 'node:net';
import { bin, buildEnv, installPackages, start } from './lib.mjs';

installPackages();
const require = createRequire(import.meta.url);
const sandbox = require('../packages/kovan-util/settings.sandbox.json');

const free = (port) =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });

const freeFrom = async (port) => ((await free(port)) ? port : freeFrom(port + 1));

const args = process.argv.slice(2);
const sandboxPort = await freeFrom(Number(process.env.SANDBOX_PORT ?? 8090));
const appPort = await freeFrom(Number(process.env.PORT ?? 8081));
/**
 * Returns this machine's address in the local network, in the same way as the bundler: a phone can't use
 * "localhost".
 */
const lanAddress = () => require('lan-network').lanNetworkSync().address;
const isForPhones = args.includes('--lan');
const host = isForPhones ? lanAddress() : 'localhost';

const appUrl = `http://localhost:${appPort}`;
const page = `http://localhost:${sandboxPort}`;
const env = { ...buildEnv(), EXPO_PUBLIC_SANDBOX: `http://${host}:${sandboxPort}` };
const sandboxEnv = { ...env, SANDBOX_PORT: String(sandboxPort), APP_URL: appUrl };
const children = [
  // Ignores the keyboard's input, which is for the bundler.
  start(
    bin('tsx'),
    ['watch', '--clear-screen=false', '--include', 'sandbox/**/*.ts', 'sandbox/main.ts'],
    sandboxEnv,
    'ignore',
  ),
  start(bin('expo'), ['start', '--port', String(appPort), ...args], env),
];

const stop = () => {
  for (const child of children) child.kill();
};
let running = children.length;
for (const child of children)
  child.on('exit', (code) => {
    stop();
    process.exitCode ||= code ?? 0;
    running -= 1;
    // Exits explicitly: the code below would wait forever for a server that couldn't start.
    if (!running) process.exit();
  });
process.on('SIGINT', stop);
process.on('SIGTERM', stop);

const up = async (url) => {
  for (;;) {
    if (
      await fetch(url).then(
        (reply) => reply.ok,
        () => false,
      )
    )
      return;
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
};
await Promise.all([up(page), up(appUrl)]);
Object.assign(process.env, env);
const { environments, startEnvironment = sandbox.startEnvironment } = require('./settings.cjs');
const servers = environments
  ? `settings.json 中的${startEnvironment}环境 ${environments[startEnvironment].api}`
  : '测试服务器';
console.log(`\n应用已启动：${page}\n连接的服务器：${servers}\n`);
if (process.stdout.isTTY && !process.env.CI) {
  // The bundler always shows its QR code, but phones can use it only with `--lan`.
  if (!isForPhones) console.log('要用手机扫码打开，请改用：npm start -- --lan\n');
  const [opener, ...given] = { darwin: ['open'], win32: ['cmd', '/c', 'start'] }[process.platform] ?? [
    'xdg-open',
  ];
  start(opener, [...given, page]).on('error', () => {});
}
