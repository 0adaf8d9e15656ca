// `npm run bench`: measures the size of the first bundle and the start time, and compares them with those of
// an empty app that has the same navigator. Then runs the benchmarks in `bench`.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { bin, buildEnv, installBrowser, installPackages, must, root } from './lib.mjs';
import { buildForTests, testBuild } from './sources.mjs';
import { sizeOfFirstBundle } from './weight.mjs';

installPackages();
const executablePath = installBrowser();
buildForTests();
must(
  bin('expo'),
  ['export', '--platform', 'web', '--output-dir', join(root, 'dist/empty')],
  buildEnv(),
  join(root, 'bench/empty'),
);

const apps = { empty: join(root, 'dist/empty'), app: testBuild };
const types = { '.html': 'text/html', '.js': 'text/javascript', '.ttf': 'font/ttf' };

async function untilUsable(browser, folder) {
  const server = createServer((request, response) => {
    const path = join(folder, request.url.split('?')[0]);
    const file = extname(path) && existsSync(path) ? path : join(folder, 'index.html');
    response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream');
    response.end(readFileSync(file));
  });
  await new Promise((resolve) => server.listen(0, resolve));
  const times = [];
  for (let round = 0; round < 7; round++) {
    const context = await browser.newContext({ viewport: { width: 375, height: 812 } });
    // Accept the privacy terms in advance, as if on an earlier start.
    await context.addInitScript(() => localStorage.setItem('kovan:userAgreeAndPrivacyAgree|kovan', 'true'));
    const page = await context.newPage();
    const begin = performance.now();
    await page.goto(`http://localhost:${server.address().port}`);
    await page.getByPlaceholder('请输入手机号').waitFor();
    times.push(performance.now() - begin);
    await context.close();
  }
  server.close();
  return times.sort((left, right) => left - right)[3];
}

const browser = await chromium.launch({ executablePath });
const figures = {};
for (const [name, folder] of Object.entries(apps))
  figures[name] = { size: sizeOfFirstBundle(folder), time: await untilUsable(browser, folder) };
await browser.close();

const line = (label, key, unit) => {
  const [own, least] = [figures.app[key], figures.empty[key]];
  console.log(
    `${label}: ${own.toFixed(0)} ${unit}, empty app ${least.toFixed(0)} ${unit}, ratio ${(own / least).toFixed(2)}`,
  );
};
line('First bundle, compressed', 'size', 'KB');
line('Sign-in screen usable', 'time', 'ms');

for (const file of readdirSync(join(root, 'bench')).filter((name) => name.endsWith('.ts')))
  must(bin('tsx'), [join('bench', file)], { BROWSER_PATH: executablePath });
