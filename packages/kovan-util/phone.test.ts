import {
  filter,
  isLandTel,
  isMobile,
  isTelOrMobile,
  lanTelFilter,
  mobileFilter,
  mobileFormat,
  phoneText,
  telOrMobileFormat,
  uncutMobile,
} from './phone';

test.each([
  // Columns: typed text, result of `mobileFilter`, result of `telOrMobileFormat`
  ['', '', ''],
  [undefined, '', ''],
  ['138', '138', '138'],
  ['1381', '138 1', '138 1'],
  ['138-1234-56789', '138 1234 5678', '138 1234 5678'],
  ['010', '010', '010'],
  ['01088', '010 88', '010-88'],
  ['059212345678', '059 2123 4567', '0592-1234 5678'],
  ['400 820', '400 820', '400820'],
])('formats "%s" while it is being typed', (typed, mobile, either) => {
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
])('%s is a mobile number: %s, a landline number: %s', (text, mobile, landline) => {
  expect(isMobile(text)).toBe(mobile);
  expect(isLandTel(text)).toBe(landline);
  expect(isTelOrMobile(text)).toBe(mobile || landline);
});

test.each([
  ['+86 138-0000-0002', '138 0000 0002', true],
  ['0086 13800000002', '138 0000 0002', true],
  ['\u202a(+86) 138 0000 0002', '138 0000 0002', true],
  ['＋８６１３８００００００0２', '138 0000 0002', true],
  ['+86 13', '13', false],
  ['+', '+', false],
  ['+1 415 555 2671', '+14155552671', false],
  ['001 415 555 2671', '001 4155 5526', false],
])('a pasted %s shows as %s', (pasted, shown, isChinese) => {
  expect(mobileFilter(pasted)).toBe(shown);
  expect([pasted, shown, filter(shown)].map(isMobile)).toEqual(Array(3).fill(isChinese));
});

test('a code that begins like a country code keeps all its digits', () =>
  expect(filter('008612')).toBe('008612'));

test('a mobile number with too many digits is not cut down to a valid one', () =>
  expect(uncutMobile('138 1234 56789')).toBe('138 1234 56789'));

test('hides the middle digits, also of a number that is already masked', () => {
  expect(mobileFormat('13812345678')).toBe('138 **** 5678');
  expect(mobileFormat('138****5678')).toBe('138 **** 5678');
  expect(mobileFormat(13812345678, '****', '')).toBe('138****5678');
  expect(mobileFormat('138')).toBe('138');
});

test.each([
  ['13812345678', '138 1234 5678'],
  ['138 1234 5678', '138 1234 5678'],
  ['138****5678', '138 **** 5678'],
  ['010-88886666', '010-88886666'],
  ['4008001234', '4008001234'],
  ['陈晓岚', '陈晓岚'],
  [undefined, ''],
])('a stored %s shows as %s', (stored, shown) => expect(phoneText(stored)).toBe(shown));

test('separates the area code of a landline number', () => {
  expect(lanTelFilter('02188886666')).toBe('021-88886666');
  expect(lanTelFilter('0592 2123456')).toBe('0592-2123456');
});
