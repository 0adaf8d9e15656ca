import { timeText } from 'kovan-stadium/time';
import { dayjs, now } from 'kovan-util/clock';
import { isZeroDate } from 'kovan-util/date';
import { monthRange } from './periods';

export interface Choice {
  value: number;
  label: string;
}

/** A range of time to choose; `from` and `to` are what the manager picked. */
export interface TimePreset extends Choice {
  from: string;
  to: string;
}

const thisMonth = () => {
  const [from, to] = monthRange();
  return { from, to };
};

const lastWeek = () => ({
  from: now().subtract(6, 'day').format('YYYY-MM-DD'),
  to: now().format('YYYY-MM-DD'),
});

export const byCreation = 1;
export const byPlay = 2;

/** Made anew for every visit of a list: the app may have been open since last month. */
export const billTimes = (): TimePreset[] => [
  { value: 0, label: '全部时间', ...thisMonth() },
  { value: byCreation, label: '下单时间', ...lastWeek() },
  { value: byPlay, label: '开场时间', ...thisMonth() },
];

export const rechargeTimes = (): TimePreset[] => [
  { value: 0, label: '全部', ...thisMonth() },
  { value: 1, label: '自定义', ...thisMonth() },
];

export const isValidTime = (time: string): boolean => !isZeroDate(time) && dayjs(time).isValid();

/** A range that ends on a day includes that day. */
export const rangeOf = ({ from, to }: { from: string; to: string }) => ({
  from: from && timeText(dayjs(from)),
  to: to && timeText(to.length === 10 ? dayjs(to).endOf('day') : dayjs(to)),
});
