/*
 * Tests `checkIDCard` with whole numbers, and with 17-digit beginnings that are completed by each
 * possible check character in turn.
 */
import { checkIDCard } from './idCard';

test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  [' 11010519491231002X ', true],
  ['110105194912310021', false],
  ['11010519491231002', false],
  ['110105491231002', false],
  ['', false],
])('whether "%s" is a valid identity card number: %s', (text, isValid) =>
  expect(checkIDCard(text)).toBe(isValid),
);

// The pattern rejects month 13, day 32, century 17 and a leading 0 whatever follows. It accepts
// day 31 in any month, so `0231` still has one matching character.
test.each([
  ['11010519490231002', 1],
  ['11010519491331002', 0],
  ['11010519491232002', 0],
  ['11010517491231002', 0],
  ['01010519491231002', 0],
])('%s is valid with %i of the possible check characters', (start, count) => {
  expect([...'0123456789X'].filter((last) => checkIDCard(start + last))).toHaveLength(count);
});
