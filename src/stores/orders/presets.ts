import { timeText } from 'kovan-stadium/time';
import { dayjs, today } from 'kovan-util/clock';
import { isZeroDate } from 'kovan-util/date';
import { monthRange, type Range } from './periods';

export interface Choice {
  value: number;
  label: string;
}

/** A range of time to choose. */
export interface TimePreset extends Choice {
  from: string;
  to: string;
}

/** Until the manager picks an end of it, a range goes with the day. */
const ranging = (choice: Choice, rangeOfToday: () => Range): TimePreset => ({
  ...choice,
  get from() {
    return rangeOfToday()[0];
  },
  get to() {
    return rangeOfToday()[1];
  },
});

const lastWeek = (): Range => [dayjs(today()).subtract(6, 'day').format('YYYY-MM-DD'), today()];

export const ofAllTime = 0;
export const byCreation = 1;
export const byPlay = 2;

export const billTimes = (): TimePreset[] => [
  ranging({ value: ofAllTime, label: '全部时间' }, monthRange),
  ranging({ value: byCreation, label: '下单时间' }, lastWeek),
  ranging({ value: byPlay, label: '开场时间' }, monthRange),
];

export const rechargeTimes = (): TimePreset[] => [
  ranging({ value: ofAllTime, label: '全部' }, monthRange),
  ranging({ value: 1, label: '自定义' }, monthRange),
];

export const isValidTime = (time: string): boolean => !isZeroDate(time) && dayjs(time).isValid();

/** A range that ends on a day includes that day. */
export const rangeOf = ({ from, to }: { from: string; to: string }) => ({
  from: from && timeText(dayjs(from)),
  to: to && timeText(to.length === 10 ? dayjs(to).endOf('day') : dayjs(to)),
});
