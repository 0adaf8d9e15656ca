import { toYuanWithFen } from 'kovan-util/money';
import type { Told } from '@/stores/finance/aiBusinessReport';

/** -12345.60 is "-12,345.60". */
export const formatNum = (figure?: Told) =>
  String(figure || 0).replace(/\d+/, (digits) => digits.replace(/\B(?=(\d{3})+$)/g, ','));

export const yuan = (fen?: Told) => formatNum(toYuanWithFen(fen));

const unitOf = (value: number) => 10 ** (String(Math.trunc(value)).length - 1);
/** The round numbers around a value: 123.45 lies between 100 and 200. */
const lowerStep = (value: number) => Math.trunc(value / unitOf(value)) * unitOf(value);
const upperStep = (value: number) => lowerStep(value) + unitOf(value);

function upperBound(most: number, low: number) {
  if (upperStep(most) - most <= (most - low) / 3) return upperStep(most);
  return lowerStep(most) + upperStep(Math.trunc(most) - lowerStep(most));
}

/** Round ticks with 0 among them, so that one sees which side of it a month is on. */
function lossTicks(least: number, most: number) {
  const step = upperStep((most - least) / 4);
  const [first, last] = [Math.floor(least / step), Math.ceil(most / step)];
  return Array.from({ length: last - first + 1 }, (_, index) => (first + index) * step);
}

/** Five ticks between round bounds close to the amounts. A loss takes the scale below 0. */
export function moneyTicks(amounts: number[]) {
  const least = Math.min(...amounts);
  if (least < 0) return lossTicks(least, Math.max(0, ...amounts));
  const low = lowerStep(least);
  const high = upperBound(Math.max(...amounts), low);
  return [0, 1, 2, 3, 4].map((step) => low + (step * (high - low)) / 4);
}

/** About four whole ticks from 0 on that cover the counts. */
export function countTicks(counts: number[]) {
  const most = Math.max(1, ...counts);
  const step = most <= 4 ? 1 : upperStep(Math.ceil(most / 4) - 1);
  return Array.from({ length: Math.ceil(most / step) + 1 }, (_, index) => index * step);
}
