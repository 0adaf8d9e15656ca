import { toYuanWithFen } from 'kovan-util/money';
import type { FigureValue } from '@/stores/finance/aiBusinessReport';

/** Adds thousands separators: `-12,345.60`. */
export const formatNum = (figure?: FigureValue) =>
  String(figure || 0).replace(/\d+/, (digits) => digits.replace(/\B(?=(\d{3})+$)/g, ','));

export const yuan = (fen?: FigureValue) => formatNum(toYuanWithFen(fen));

const unitOf = (value: number) => 10 ** (String(Math.trunc(value)).length - 1);
/** Rounds down to the first digit: 123.45 becomes 100. `roundUp` returns the next such number, 200. */
const roundDown = (value: number) => Math.trunc(value / unitOf(value)) * unitOf(value);
const roundUp = (value: number) => roundDown(value) + unitOf(value);

function upperBound(most: number, low: number) {
  if (roundUp(most) - most <= (most - low) / 3) return roundUp(most);
  return roundDown(most) + roundUp(Math.trunc(most) - roundDown(most));
}

/** Returns round ticks that include 0, so that a month's loss can be told from a profit. */
function lossTicks(least: number, most: number) {
  const step = roundUp((most - least) / 4);
  const [first, last] = [Math.floor(least / step), Math.ceil(most / step)];
  return Array.from({ length: last - first + 1 }, (_, index) => (first + index) * step);
}

/**
 * Returns five ticks between round bounds close to the amounts. If there is a loss, the scale extends below
 * 0: see `lossTicks`.
 */
export function moneyTicks(amounts: number[]) {
  const least = Math.min(...amounts);
  if (least < 0) return lossTicks(least, Math.max(0, ...amounts));
  const low = roundDown(least);
  const high = upperBound(Math.max(...amounts), low);
  return [0, 1, 2, 3, 4].map((step) => low + (step * (high - low)) / 4);
}

/** Returns at most five whole-number ticks that begin at 0 and cover the counts. */
export function countTicks(counts: number[]) {
  const most = Math.max(1, ...counts);
  const step = most <= 4 ? 1 : roundUp(Math.ceil(most / 4) - 1);
  return Array.from({ length: Math.ceil(most / step) + 1 }, (_, index) => index * step);
}
