import { timeText } from 'kovan-stadium/time';
import { dayjs, today } from 'kovan-util/clock';
import { isZeroDate } from 'kovan-util/date';
import { monthRange, type Range } from './periods';

export interface FilterOption {
  value: number;
  label: string;
}

export interface TimePreset extends FilterOption {
  from: string;
  to: string;
}

/**
 * Returns a preset whose range moves along with the current day. Once the manager has picked a start or end,
 * the range is fixed, because `BillFilter` then replaces the preset with a copy.
 */
const rollingPreset = (choice: FilterOption, rangeOfToday: () => Range): TimePreset => ({
  ...choice,
  get from() {
    return rangeOfToday()[0];
  },
  get to() {
    return rangeOfToday()[1];
  },
});

const lastWeek = (): Range => [dayjs(today()).subtract(6, 'day').format('YYYY-MM-DD'), today()];

export const allTime = 0;
export const creationTime = 1;
export const playTime = 2;

export const billTimes = (): TimePreset[] => [
  rollingPreset({ value: allTime, label: '全部时间' }, monthRange),
  rollingPreset({ value: creationTime, label: '下单时间' }, lastWeek),
  rollingPreset({ value: playTime, label: '开场时间' }, monthRange),
];

export const rechargeTimes = (): TimePreset[] => [
  rollingPreset({ value: allTime, label: '全部' }, monthRange),
  rollingPreset({ value: 1, label: '自定义' }, monthRange),
];

export const isValidTime = (time: string): boolean => !isZeroDate(time) && dayjs(time).isValid();

/**
 * Returns the range with `from` and `to` as "YYYY-MM-DD HH:mm:ss". If `to` is a date without a time, the
 * range includes that whole day.
 */
export const toTimestampRange = ({ from, to }: { from: string; to: string }) => ({
  from: from && timeText(dayjs(from)),
  to: to && timeText(to.length === 10 ? dayjs(to).endOf('day') : dayjs(to)),
});
