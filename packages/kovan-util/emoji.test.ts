import { emojis, find, parse, stringify } from './emoji';

test.each([
  ['好😄👍', '好:smile::+1:'],
  ['18:00😄 见', '18:00:smile: 见'],
  ['❤️ 1 # *', ':heart: 1 # *'],
  ['👍🏽', ':+1:🏽'],
  ['a:unknown:bb: https://x', 'a:unknown:bb: https://x'],
])('%s is sent as %s', (text, sent) => {
  expect(stringify(text)).toBe(sent);
  expect(parse(sent)).toBe(text);
});

test('every emoji is unchanged after encoding and decoding, and is found by any of its names', () => {
  expect(emojis.filter(({ code }) => parse(stringify(code)) !== code)).toEqual([]);
  expect([find(':thumbsup:'), find('👍')]).toEqual(Array(2).fill({ name: '+1', code: '👍' }));
});
