import { halfWidth } from './number';

type Text = string | number | null | undefined;

const toHalfWidth = (text: Text) => halfWidth(String(text ?? ''));

const leadingPlus = /^[^\d+]*\+/;

/**
 * Returns the digits of a phone number. Removes China's country code from a mobile number. Other country
 * codes are kept as 00…, so that validation rejects these numbers.
 */
export const filter = (text: Text): string =>
  toHalfWidth(text)
    .replace(leadingPlus, '00')
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1\d{10}$)/, '');

const groups = (digits: string, first: number): string[] =>
  [digits.slice(0, first), digits.slice(first, first + 4), digits.slice(first + 4, 11)].filter(Boolean);

/** Formats a mobile number as 138 1234 5678, even while it is still being typed. */
export function mobileFilter(text: Text, first = 3): string {
  const digits = filter(text).replace(/^0086/, '');
  const isForeign = digits.startsWith('00') && leadingPlus.test(toHalfWidth(text));
  return isForeign ? `+${digits.slice(2)}` : groups(digits, first).join(' ');
}

/**
 * Like `mobileFilter`, but doesn't cut off a number that is too long, so that validation rejects it: the cut
 * number could be someone else's.
 */
export const uncutMobile = (text: string): string => (filter(text).length > 11 ? text : mobileFilter(text));

/** Masks a mobile number: 138 **** 5678. A number that is already masked stays the same. */
export function mobileFormat(text: Text, mask = '****', joiner = ' '): string {
  const parts = groups(filter(String(text ?? '').replaceAll('*', '1')), 3);
  if (parts.length > 1) parts[1] = mask;
  return parts.join(joiner);
}

/**
 * Formats a mobile number as 138 1234 5678, or 138 **** 5678 if it is masked. Returns other text unchanged.
 */
export const phoneText = (text: Text): string =>
  String(text ?? '').replace(/^\s*(1\d\d)\s?([\d*]{4})\s?([\d*]{4})\s*$/, '$1 $2 $3');

export const isMobile = (text: Text): boolean => /^1\d{10}$/.test(filter(text));

export const isLandTel = (text: Text): boolean => /^0[1-9]\d{1,2}[2-8]\d{6,7}$/.test(filter(text));

export const isTelOrMobile = (text: Text): boolean => isMobile(text) || isLandTel(text);

/**
 * Splits a landline number into area code and number. Area codes that begin with 01 or 02 have three digits,
 * all others four.
 */
function splitArea(digits: string): [string, string] {
  const length = /^.[12]/.test(digits) ? 3 : 4;
  return [digits.slice(0, length), digits.slice(length)];
}

export const lanTelFilter = (text: Text): string => splitArea(filter(text)).filter(Boolean).join('-');

/**
 * Formats a phone number while it is typed. The "-" only appears with the first digit after it: otherwise, it
 * would come back as soon as the user deletes it.
 */
export function telOrMobileFormat(text: Text): string {
  const digits = filter(text);
  if (digits.startsWith('1')) return mobileFilter(digits);
  if (!digits.startsWith('0')) return digits;
  const [area, rest] = splitArea(digits);
  return rest ? `${area}-${rest.match(/\d{1,4}/g)!.join(' ')}` : area;
}
