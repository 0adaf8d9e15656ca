import { fit, middle } from './geometry';

test.each([
  ['a tall picture', { width: 1500, height: 4000 }, { width: 500, height: 1334 }],
  ['a wide picture', { width: 4000, height: 1000 }, { width: 750, height: 188 }],
  ['a small picture, without being enlarged,', { width: 300, height: 200 }, { width: 300, height: 200 }],
  ['a thin line, at least one pixel high,', { width: 10000, height: 1 }, { width: 750, height: 1 }],
])('%s fits into the box', (_, picture, fitted) => {
  expect(fit(picture, { width: 750, height: 1334 })).toEqual(fitted);
});

test('cropping takes the middle, and never goes beyond the edges', () => {
  expect(middle({ width: 401, height: 100 }, { width: 1, height: 1 })).toEqual({
    x: 150,
    y: 0,
    width: 100,
    height: 100,
  });
  expect(middle({ width: 100, height: 400 }, { width: 2, height: 1 })).toEqual({
    x: 0,
    y: 175,
    width: 100,
    height: 50,
  });
});
