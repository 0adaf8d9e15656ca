type Fen = number | string | null | undefined;

const whole = (fen: Fen): number => Math.round(Number(fen)) || 0;

const twoDigits = (fen: number) => String(Math.abs(fen) % 100).padStart(2, '0');

/**
 * Splits an amount into yuan (with the sign) and fen: -50 fen is "-0" and ".50". For headlines that show the
 * two in different sizes.
 */
export function yuanParts(fen: Fen, separator = '.'): [yuan: string, fen: string] {
  const amount = whole(fen);
  return [`${amount < 0 ? '-' : ''}${Math.trunc(Math.abs(amount) / 100)}`, separator + twoDigits(amount)];
}

/** Formats an amount in fen as yuan: 1250 is "12.50", a missing one "0.00". */
export const toYuanWithFen = (fen: Fen): string => yuanParts(fen).join('');

/** Like `toYuanWithFen`, but without ".00": "12", "12.50". */
export const shortYuan = (fen: Fen): string => toYuanWithFen(fen).replace(/\.00$/, '');

/** Returns the whole yuan of an amount in fen, rounded toward zero: 1250 is 12. */
export const toYuan = (fen: Fen): number => Math.trunc(whole(fen) / 100) || 0;

/**
 * Converts an amount in yuan to whole fen. Works on the digits instead of multiplying by 100, because 19.9 *
 * 100 is 1989.9999999999998. Rounds half up if there is a third decimal. Returns NaN for anything that isn't
 * a decimal number: never send that to the servers.
 */
export function yuanToFen(yuan: number | string | null | undefined): number {
  if (typeof yuan === 'number' && Math.abs(yuan) < 0.001) return 0;
  const [, sign, digits, decimals = ''] = /^(-?)(\d+)(?:\.(\d+))?$/.exec(String(yuan)) ?? [];
  if (!digits) return Number.NaN;
  const up = Number(decimals[2] ?? 0) >= 5 ? 1 : 0;
  const fen = Number(digits + decimals.slice(0, 2).padEnd(2, '0')) + up;
  if (!Number.isSafeInteger(fen)) return Number.NaN;
  return sign && fen ? -fen : fen;
}

/** Removes the thousands separators of a pasted number: "1,000" becomes "1000". */
export const ungrouped = (text: string): string =>
  /^\s*[+-]?\d{1,3}([,，]\d{3})+(\.\d*)?\s*$/.test(text) ? text.replace(/[,，]/g, '') : text;

/**
 * Converts the text of an amount field to whole fen, including "5." and ".5". Returns NaN for anything but a
 * plain decimal with at most two places.
 */
export function typedYuanToFen(text: string): number {
  const [, sign, yuan, fen = ''] = /^([+-]?)(\d*)(?:\.(\d{0,2}))?$/.exec(ungrouped(text).trim()) ?? [];
  return yuan || fen ? yuanToFen(`${sign === '-' ? '-' : ''}${yuan || 0}.${fen || 0}`) : Number.NaN;
}
