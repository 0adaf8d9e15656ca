import {
  isLandTel,
  isMobile,
  isTelOrMobile,
  lanTelFilter,
  mobileFilter,
  mobileFormat,
  telOrMobileFormat,
} from './phone';

test.each([
  // typed, mobileFilter, telOrMobileFormat
  ['', '', ''],
  [undefined, '', ''],
  ['138', '138', '138'],
  ['1381', '138 1', '138 1'],
  ['138-1234-56789', '138 1234 5678', '138 1234 5678'],
  ['010', '010', '010'],
  ['01088', '010 88', '010-88'],
  ['059212345678', '059 2123 4567', '0592-1234 5678'],
  ['400 820', '400 820', '400820'],
])('%s while typing', (typed, mobile, either) => {
  expect(mobileFilter(typed)).toBe(mobile);
  expect(telOrMobileFormat(typed)).toBe(either);
});

test.each([
  ['13812345678', true, false],
  ['138 1234 5678', true, false],
  ['23812345678', false, false],
  ['1381234567', false, false],
  ['010-88886666', false, true],
  ['0592 2123456', false, true],
  ['010-1888666', false, false],
  ['', false, false],
  [null, false, false],
])('%s is a mobile: %s, a landline: %s', (text, mobile, landline) => {
  expect(isMobile(text)).toBe(mobile);
  expect(isLandTel(text)).toBe(landline);
  expect(isTelOrMobile(text)).toBe(mobile || landline);
});

test('hides the middle, also of a number that comes hidden', () => {
  expect(mobileFormat('13812345678')).toBe('138 **** 5678');
  expect(mobileFormat('138****5678')).toBe('138 **** 5678');
  expect(mobileFormat(13812345678, '****', '')).toBe('138****5678');
  expect(mobileFormat('138')).toBe('138');
});

test('writes the area code of a landline', () => {
  expect(lanTelFilter('02188886666')).toBe('021-88886666');
  expect(lanTelFilter('0592 2123456')).toBe('0592-2123456');
});
