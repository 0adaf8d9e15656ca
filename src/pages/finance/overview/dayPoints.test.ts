import { dayPoints } from './dayPoints';

const points = (values: (number | string | null)[]) =>
  dayPoints(
    values.map((value, day) => ({ key: String(day), value })),
    750,
  );

it.each([
  [5, 750],
  [20, 1875],
])('a chart of %i days has the width %i', (count, width) => {
  expect(points(Array(count).fill(1)).width).toBe(width);
});

it('labels a value only if it differs from the previous one and is not zero', () => {
  const { values, labelOf } = points([0, null, '50', 50, 80]);
  expect(values.map(labelOf)).toEqual([undefined, undefined, '50', undefined, '80']);
});

it.each([
  [
    [10, 80],
    [0, 120],
  ],
  [
    [-20, 80],
    [-30, 120],
  ],
  [[-20], [-30, 0]],
])('the scale for the values %j is %j', (values, domain) => {
  expect(points(values).domain).toEqual(domain);
});
