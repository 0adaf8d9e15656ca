// `npm start`: installs what is missing, starts the sandbox and the app, and opens it at phone size.
import { createServer } from 'node:net';
import { bin, buildEnv, installPackages, start } from './lib.mjs';

installPackages();

const free = (port) =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });

const sandboxPort = Number(process.env.SANDBOX_PORT ?? 8090);
let appPort = Number(process.env.PORT ?? 8081);
if (!(await free(sandboxPort))) {
  console.error(`端口 ${sandboxPort} 已被占用：应用的测试服务器需要它。请先关闭占用它的程序。`);
  process.exit(1);
}
while (!(await free(appPort))) appPort += 1;

const appUrl = `http://localhost:${appPort}`;
const page = `http://localhost:${sandboxPort}`;
const children = [
  start(bin('tsx'), ['sandbox/main.ts'], { SANDBOX_PORT: String(sandboxPort), APP_URL: appUrl }),
  start(bin('expo'), ['start', '--port', String(appPort), ...process.argv.slice(2)], buildEnv()),
];

const stop = () => {
  for (const child of children) child.kill();
};
for (const child of children)
  child.on('exit', (code) => {
    stop();
    process.exitCode ||= code ?? 0;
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
console.log(`\n应用已启动：${page}\n`);
if (process.stdout.isTTY && !process.env.CI) {
  const [opener, ...args] = { darwin: ['open'], win32: ['cmd', '/c', 'start'] }[process.platform] ?? [
    'xdg-open',
  ];
  start(opener, [...args, page]).on('error', () => {});
}
