// Renders the drawings in sources/ to the files named in files.json:
//   node packages/kovan-icon/art/build.mjs
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, extname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';

const here = dirname(fileURLToPath(import.meta.url));
const read = (...path) => readFileSync(join(here, ...path), 'utf8');

/** All sources together, so that a drawing can use the symbols of another file. */
const symbols = readdirSync(join(here, 'sources'))
  .map((name) => read('sources', name))
  .join('');

/** Runs in the browser page. Returns the image in base64. */
async function render({ symbols, id, width, type }) {
  document.body.innerHTML = symbols;
  const box = document.getElementById(id).viewBox.baseVal;
  const height = Math.round((width * box.height) / box.width);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><defs>${symbols}</defs><use href="#${id}"/></svg>`;
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d').drawImage(image, 0, 0);
  return canvas.toDataURL(type, 0.92).split(',')[1];
}

const browser = await chromium.launch({ executablePath: process.env.BROWSER_PATH || '/usr/bin/chromium' });
try {
  const page = await browser.newPage();
  for (const [path, [id, width]] of Object.entries(JSON.parse(read('files.json')))) {
    const data = await page.evaluate(render, { symbols, id, width, type: `image/${extname(path).slice(1)}` });
    const file = join(here, '../../..', path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, Buffer.from(data, 'base64'));
  }
} finally {
  await browser.close();
}
