type Fen = number | string | null | undefined;

const whole = (fen: Fen): number => Math.round(Number(fen)) || 0;

const twoDigits = (fen: number) => String(Math.abs(fen) % 100).padStart(2, '0');

/** The yuan with their sign, -0 included: 50 fen owed are "-0" and ".50". For headlines that print both in two sizes. */
export function yuanParts(fen: Fen, separator = '.'): [yuan: string, fen: string] {
  const amount = whole(fen);
  return [`${amount < 0 ? '-' : ''}${Math.trunc(Math.abs(amount) / 100)}`, separator + twoDigits(amount)];
}

/** 1250 is "12.50"; nothing is "0.00". */
export const toYuanWithFen = (fen: Fen): string => yuanParts(fen).join('');

/** The same without fen where there are none: "12", "12.50". */
export const shortYuan = (fen: Fen): string => toYuanWithFen(fen).replace(/\.00$/, '');

/** The whole yuan, cut toward zero. */
export const toYuan = (fen: Fen): number => Math.trunc(whole(fen) / 100) || 0;

/**
 * Typed yuan as whole fen, taken from the digits: 19.9 * 100 would be 1989.9999999999998. A third decimal is
 * rounded half up. NaN for everything that is no decimal number; never send that.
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

/** "1,000" that was copied from somewhere is 1000. */
export const ungrouped = (text: string): string =>
  /^\s*[+-]?\d{1,3}([,，]\d{3})+(\.\d*)?\s*$/.test(text) ? text.replace(/[,，]/g, '') : text;

/** Whole fen, also of "5." and ".5"; NaN for all that is no plain decimal with two places at most. */
export function typedFen(text: string): number {
  const [, sign, yuan, fen = ''] = /^([+-]?)(\d*)(?:\.(\d{0,2}))?$/.exec(ungrouped(text).trim()) ?? [];
  return yuan || fen ? yuanToFen(`${sign === '-' ? '-' : ''}${yuan || 0}.${fen || 0}`) : Number.NaN;
}
