const decimal = /^-?\d+(\.\d+)?$/;

/**
 * Whether a value is a number or a decimal string. Fractions pass, too: check for whole numbers separately.
 */
export const isNumber = (value: unknown): boolean =>
  typeof value === 'number' ? Number.isFinite(value) : typeof value === 'string' && decimal.test(value);

export const isFloat = isNumber;

export const isMore2Dot = (text: string | number): boolean => /\.\d{3}/.test(String(text));

/** Converts full-width digits and plus signs, which some input methods produce, to normal ones. */
export const halfWidth = (text: string) =>
  text.replace(/[＋０-９]/g, (letter) => String.fromCharCode(letter.charCodeAt(0) - 0xfee0));

/** Returns the digits of a typed whole number. */
export const digitsIn = (text: string) => halfWidth(text).replace(/\D/g, '');

/**
 * Converts the full stop of a Chinese keyboard to a decimal point: otherwise 12。50 would become 1250. Also
 * converts full-width digits.
 */
export const withPoint = (text: string) => halfWidth(text).replace(/[。．]/g, '.');

/** Reduces the text of an amount field to a decimal number: 012.5 becomes 12.5, 1.2.3 becomes 1.2. */
export function format_number(text: string | number | null | undefined): string {
  const [whole = '', ...rest] = withPoint(String(text ?? ''))
    .replace(/^\.+/, '')
    .replace(/[^\d.]/g, '')
    .replace(/^0(?=\d)/, '')
    .split('.');
  return rest.length ? `${whole}.${rest[0]}` : whole;
}

/** Pads hours, minutes and days to two digits. */
export const formatNumber = (value: number): string | number => (value < 10 ? `0${value}` : value);

/** Formats seconds as minutes and seconds: 65 is `01:05`. There are no hours: 3600 is `60:00`. */
export const getCountDown = (seconds: number): string =>
  `${formatNumber(Math.floor(seconds / 60))}:${formatNumber(Math.floor(seconds % 60))}`;

/** Returns the whole number that a value begins with: 12 for "12 条", 0 if there is none. */
export const leadingNumber = (value: unknown): number => Number.parseInt(String(value), 10) || 0;
