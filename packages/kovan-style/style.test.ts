import { Dimensions } from 'react-native';

Dimensions.get = () => ({ width: 360.7, height: 780, scale: 2, fontScale: 1 });

const { createStyle, getSize, rgba, styles } = require('./style') as typeof import('./style');

test.each([
  [0, 0],
  [0.3, 0.5],
  [1, 0.48],
  [2, 0.96],
  [32, 15.36],
  [33, 15.84],
  [750, 360],
  [1500, 720],
  [-10, -4.8],
  [Number.MAX_SAFE_INTEGER, 780],
])('%d design units are %d on a screen of 360', (value, size) => expect(getSize(value)).toBeCloseTo(size, 5));

test('a style sheet converts only sizes that are whole numbers, and leaves its argument unchanged', () => {
  getSize(-20);
  const written = {
    box: { width: 750, marginTop: -20, borderWidth: 0.5, opacity: 0.5, flex: 1, minHeight: '100%' as const },
    text: { fontSize: 28, shadowOffset: { width: 2, height: 100 }, transform: [{ translateX: 100 }] },
    plr32: { padding: 0 },
  };
  const before = structuredClone(written);
  const sheet = createStyle(written);
  expect(sheet.box).toEqual({ ...written.box, width: 360 });
  expect(sheet.text).toEqual({
    fontSize: 13.44,
    shadowOffset: { width: 0.96, height: 48 },
    transform: [{ translateX: 48 }],
  });
  expect(written).toEqual(before);
  expect(sheet.plr32).toEqual({ padding: 0 });
  expect(sheet.mtb16).toEqual({ marginTop: 7.68, marginBottom: 7.68 });
  expect(styles.plr32).toEqual({ paddingLeft: 15.36, paddingRight: 15.36 });
  expect(Object.keys(styles)).toHaveLength(814);
});

test.each([
  [['#FFBC00', 0.5], 'rgba(255, 188, 0, 0.5)'],
  [['#fff', 0.2], 'rgba(255, 255, 255, 0.2)'],
  [[1, 2, 3, 1], 'rgba(1, 2, 3, 1)'],
  [['#12345', 1], '#12345 is invalid hex color'],
  [[0, 256, 0, 1], '256 is invalid rgb code, please use number between 0-255'],
  [['#fff'], 'rgba can work with either 2 or 4 arguments'],
])('rgba() called with %j: %s', (values, answer) => {
  const mix = () => (rgba as (...values: unknown[]) => string)(...values);
  if (answer.startsWith('rgba(')) expect(mix()).toBe(answer);
  else expect(mix).toThrow(answer);
});
