const decimal = /^-?\d+(\.\d+)?$/;

/** Fractions pass: whoever needs a whole number tests that as well. */
export const isNumber = (value: unknown): boolean =>
  typeof value === 'number' ? Number.isFinite(value) : typeof value === 'string' && decimal.test(value);

export const isFloat = isNumber;

export const isMore2Dot = (text: string | number): boolean => /\.\d{3}/.test(String(text));

/** Input methods also write full-width digits and signs. */
export const halfWidth = (text: string) =>
  text.replace(/[＋０-９]/g, (letter) => String.fromCharCode(letter.charCodeAt(0) - 0xfee0));

/** Of a whole number as it was typed. */
export const digitsIn = (text: string) => halfWidth(text).replace(/\D/g, '');

/**
 * A Chinese keyboard may put a full stop where the point belongs: without it 12.50 would become 1250. It also writes
 * full-width digits.
 */
export const withPoint = (text: string) => halfWidth(text).replace(/[。．]/g, '.');

/** What was typed into an amount field, as far as it can become a decimal number: 012.5 is 12.5, 1.2.3 is 1.2. */
export function format_number(text: string | number | null | undefined): string {
  const [whole = '', ...rest] = withPoint(String(text ?? ''))
    .replace(/^\.+/, '')
    .replace(/[^\d.]/g, '')
    .replace(/^0(?=\d)/, '')
    .split('.');
  return rest.length ? `${whole}.${rest[0]}` : whole;
}

/** Two digits for hours, minutes and days. */
export const formatNumber = (value: number): string | number => (value < 10 ? `0${value}` : value);

/** `01:05` for 65 seconds; more than an hour is told in minutes. */
export const getCountDown = (seconds: number): string =>
  `${formatNumber(Math.floor(seconds / 60))}:${formatNumber(Math.floor(seconds % 60))}`;

/** The whole number that a reply begins with: "12 条" is 12, nothing is 0. */
export const leadingNumber = (value: unknown): number => Number.parseInt(String(value), 10) || 0;
