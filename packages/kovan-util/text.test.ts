import {
  cutText,
  filterWithChinese,
  formatUrl,
  getUserNameByNameForCustomer,
  isChineseWithLimit,
  match,
} from './text';

test('keeps only the characters that a name may contain', () => {
  expect(filterWithChinese(' 飞羽，A馆 2号!').join('')).toBe('飞羽A馆2号');
  expect(isChineseWithLimit('飞羽A', 2)).toBe(true);
  expect(isChineseWithLimit('飞羽A', 3)).toBe(false);
  expect(isChineseWithLimit('ABC', 0)).toBe(false);
});

test.each([
  ['coach', '教练'],
  ['client', 'client'],
  ['小林', '小林'],
  ['constructor', 'constructor'],
  ['', '游客'],
])('the author %s is shown as %s', (name, shown) => {
  expect(getUserNameByNameForCustomer(name, '游客')).toBe(shown);
});

test.each([
  ['充500送60', /(\d)(\.)?/g, ['5 1', '0 2', '0 3', '6 5', '0 6']],
  ['充500送60', /(\d+)(\.)?/, ['500 1']],
  ['', /(\d*)(\.)?/g, []],
  [null, /(\d+)(\.)?/g, []],
])('the matches in "%s" for %s are collected', (text, pattern, found) => {
  const collect = (list: string[], [whole, digits, point, place, all]: unknown[]) => {
    expect([whole, point, all]).toEqual([digits, undefined, text]);
    list.push(`${digits} ${place}`);
  };
  expect(match(text, pattern, collect)).toEqual(found);
});

test('only the URLs of pictures get a size', () => {
  expect(['/a.png', '/a.mp4', ''].map((path) => formatUrl(path, 80))).toEqual(['/a.png!s80', '/a.mp4', '']);
});

test.each([
  ['请带好随身物品', '请带好随'],
  ['请带好', '请带好'],
  ['请带好🏸拍', '请带好'],
  ['球🏸拍', '球🏸拍'],
  ['一👨‍👩‍👧', '一'],
  ['一👍🏽', '一'],
  ['一🇨🇳', '一'],
  ['🇨🇳🇨🇳', '🇨🇳'],
])('%s is cut to %s', (text, shown) => {
  expect(cutText(text, 4)).toBe(shown);
});
