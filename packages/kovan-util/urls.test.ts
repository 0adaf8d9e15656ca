import { isOnHostOf } from './urls';

test.each([
  ['https://venue.example/help?x=1', true],
  ['https://VENUE.example', true],
  ['https://venue.example.evil.test/', false],
  ['https://venue.example@evil.test/', false],
  ['javascript:alert(1)', false],
  ['', false],
])('%s', (url, expected) => {
  // An address that a build leaves empty opens the door to nothing.
  expect(isOnHostOf(url, ['https://venue.example/agreements/', ''])).toBe(expected);
});
