import { halfWidth } from './number';

type Text = string | number | null | undefined;

const plain = (text: Text) => halfWidth(String(text ?? ''));

const leadingPlus = /^[^\d+]*\+/;

/** The digits. China's code before a mobile number goes; another country's stays, as 00…, and fits no rule. */
export const filter = (text: Text): string =>
  plain(text)
    .replace(leadingPlus, '00')
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1\d{10}$)/, '');

const groups = (digits: string, first: number): string[] =>
  [digits.slice(0, first), digits.slice(first, first + 4), digits.slice(first + 4, 11)].filter(Boolean);

/** 138 1234 5678, also while it is still being typed. */
export function mobileFilter(text: Text, first = 3): string {
  const digits = filter(text).replace(/^0086/, '');
  const isForeign = digits.startsWith('00') && leadingPlus.test(plain(text));
  return isForeign ? `+${digits.slice(2)}` : groups(digits, first).join(' ');
}

/** The same, but a digit too many stays for the check to refuse: cut off, it would leave somebody else's number. */
export const uncutMobile = (text: string): string => (filter(text).length > 11 ? text : mobileFilter(text));

/** 138 **** 5678. A number that comes masked already looks the same afterwards. */
export function mobileFormat(text: Text, mask = '****', joiner = ' '): string {
  const parts = groups(filter(String(text ?? '').replaceAll('*', '1')), 3);
  if (parts.length > 1) parts[1] = mask;
  return parts.join(joiner);
}

/** 138 1234 5678, or 138 **** 5678 where the servers hide its middle. Any other text stays as it is. */
export const phoneText = (text: Text): string =>
  String(text ?? '').replace(/^\s*(1\d\d)\s?([\d*]{4})\s?([\d*]{4})\s*$/, '$1 $2 $3');

export const isMobile = (text: Text): boolean => /^1\d{10}$/.test(filter(text));

export const isLandTel = (text: Text): boolean => /^0[1-9]\d{1,2}[2-8]\d{6,7}$/.test(filter(text));

export const isTelOrMobile = (text: Text): boolean => isMobile(text) || isLandTel(text);

/** Area codes that begin with 01 or 02 have three digits, all others four. */
function splitArea(digits: string): [string, string] {
  const length = /^.[12]/.test(digits) ? 3 : 4;
  return [digits.slice(0, length), digits.slice(length)];
}

export const lanTelFilter = (text: Text): string => splitArea(filter(text)).filter(Boolean).join('-');

/** No "-" before the first digit behind it: it could never be deleted again while typing. */
export function telOrMobileFormat(text: Text): string {
  const digits = filter(text);
  if (digits.startsWith('1')) return mobileFilter(digits);
  if (!digits.startsWith('0')) return digits;
  const [area, rest] = splitArea(digits);
  return rest ? `${area}-${rest.match(/\d{1,4}/g)!.join(' ')}` : area;
}
