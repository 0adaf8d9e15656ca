import { isOnHostOf } from './urls';

test.each([
  ['https://venue.example/help?x=1', true],
  ['https://VENUE.example', true],
  ['https://venue.example.evil.test/', false],
  ['https://venue.example@evil.test/', false],
  ['javascript:alert(1)', false],
  ['', false],
])('whether "%s" is on the host of the agreements', (url, expected) => {
  // The empty entry stands for a URL that the build leaves out. It must not match anything.
  expect(isOnHostOf(url, ['https://venue.example/agreements/', ''])).toBe(expected);
});
