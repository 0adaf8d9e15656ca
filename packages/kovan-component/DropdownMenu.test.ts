import { placeBeside } from './DropdownMenu';

test.each([
  ['below an anchor in the upper half', 100, { top: 148 }],
  ['above an anchor in the lower half', 600, { bottom: 216 }],
])('the list opens %s', (_, top, place) => {
  const anchor = { left: 40, top, width: 80, height: 44 };
  expect(placeBeside(anchor, { width: 375, height: 812 }, 4)).toMatchObject({ ...place, left: 40 });
});
