// Builds iconfont.ttf and glyphs.json from the open icon sets named in sources.json:
//   node packages/kovan-icon/font/build.mjs
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import opentype from 'opentype.js';

const { Font, Glyph, Path, parse } = opentype;
const here = dirname(fileURLToPath(import.meta.url));
const vendor = join(
  dirname(createRequire(import.meta.url).resolve('@expo/vector-icons/package.json')),
  'build/vendor/react-native-vector-icons',
);
const readJson = (path) => JSON.parse(readFileSync(path, 'utf8'));

/**
 * Code points that this font shares with the designers' icon font, so that their font can replace this one.
 */
const fixed = {
  arrow_right: 0xe652,
  arrow_left: 0xe619,
  arrow_down: 0xe630,
  checked: 0xe665,
  radio: 0xe656,
  radio_checked: 0xe657,
  checkbox_empty: 0xe68a,
  checkbox_checked1: 0xe68d,
  search: 0xe638,
  save: 0xe64c,
  image: 0xe647,
  next: 0xe648,
  mic_1: 0xe669,
  mic_2: 0xe66a,
  mic_3: 0xe668,
  about: 0xe614,
  arrow_right_: 0xe690,
};

const em = 1000;
const descent = 200;

const sets = {};
function outline(source) {
  const [name, set = 'MaterialCommunityIcons'] = source.split('/').reverse();
  sets[set] ??= {
    font: parse(readFileSync(join(vendor, 'Fonts', `${set}.ttf`)).buffer),
    codes: readJson(join(vendor, 'glyphmaps', `${set}.json`)),
  };
  const { font, codes } = sets[set];
  if (!codes[name]) throw new Error(`${set} has no glyph ${name}`);
  return font.charToGlyph(String.fromCodePoint(codes[name])).path;
}

/**
 * Scales an outline to fill a square as large as the font size, so that an icon is exactly as large as its
 * `size`.
 */
function fitted(path) {
  const { x1, y1, x2, y2 } = path.getBoundingBox();
  const scale = em / Math.max(x2 - x1, y2 - y1);
  const x = (value) => Math.round((value - (x1 + x2) / 2) * scale + em / 2);
  const y = (value) => Math.round((value - (y1 + y2) / 2) * scale + em / 2 - descent);
  const moved = new Path();
  moved.commands = path.commands.map((command) =>
    Object.fromEntries(
      Object.entries(command).map(([key, value]) => [
        key,
        key === 'type' ? value : key[0] === 'x' ? x(value) : y(value),
      ]),
    ),
  );
  return moved;
}

const taken = new Set(Object.values(fixed));
let next = 0xe605;
const free = () => {
  while (taken.has(next)) next += 1;
  taken.add(next);
  return next;
};

const sources = readJson(join(here, 'sources.json'));
const codes = Object.fromEntries(Object.keys(sources).map((name) => [name, fixed[name] ?? free()]));
const glyphs = Object.entries(sources).map(
  ([name, source]) =>
    new Glyph({ name, unicode: codes[name], advanceWidth: em, path: fitted(outline(source)) }),
);
const font = new Font({
  familyName: 'iconfont',
  styleName: 'Regular',
  unitsPerEm: em,
  ascender: em - descent,
  descender: -descent,
  glyphs: [new Glyph({ name: '.notdef', advanceWidth: em, path: new Path() }), ...glyphs],
});

writeFileSync(join(here, 'iconfont.ttf'), Buffer.from(font.toArrayBuffer()));
writeFileSync(join(here, 'glyphs.json'), `${JSON.stringify(codes, null, 2)}\n`);
