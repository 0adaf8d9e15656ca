/**
 * Writes the data of kovan-util's pinyin.ts and emoji.ts. Run `node scripts/tables.mjs` after an update of
 * pinyin-pro or emojibase-data.
 */
import { writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { pinyin } from 'pinyin-pro';

const require = createRequire(import.meta.url);
const write = (name, data) =>
  writeFileSync(
    new URL(`../packages/kovan-util/${name}.data.json`, import.meta.url),
    `${JSON.stringify(data)}\n`,
  );

const [first, last] = [0x4e00, 0x9fa5];
const initialOf = (code) => {
  const [letter] = pinyin(String.fromCharCode(code), { toneType: 'none' }).toUpperCase();
  return /[A-Z]/.test(letter) ? letter : '#';
};
write('pinyin', {
  first,
  initials: Array.from({ length: last - first + 1 }, (_, at) => initialOf(first + at)).join(''),
});

/** The latest emoji version to include: newer emoji are empty boxes on many phones that staff use. */
const newestVersion = 12;
const skinsAndHair = 2;
const names = require('emojibase-data/en/shortcodes/iamcal.json');
const emoji = require('emojibase-data/en/data.json')
  .filter(
    ({ hexcode, group, version }) =>
      names[hexcode] && group !== undefined && group !== skinsAndHair && version <= newestVersion,
  )
  .sort((one, other) => one.order - other.order)
  // Remove the variation selector from emoji that appear in colour without it.
  .map(({ hexcode, emoji, type }) =>
    [type === 1 && !hexcode.includes('-') ? emoji.replace('\ufe0f', '') : emoji, names[hexcode]].flat(),
  );
write('emoji', emoji);
