import { formatNumber } from 'kovan-util/number';
import type { BusinessHourRange, VenueRecord } from './types';

const hourOf = (time: string): number | '' => {
  if (!time) return '';
  const [hour, minute = 0] = time.split(':').map(Number);
  return Number((hour! + minute / 60).toFixed(2));
};

/** "09:00-22:30" */
export function readRange(src: string): BusinessHourRange {
  const [from_src = '', to_src = ''] = src.split('-').map((time) => time.trim());
  return { src, from_src, to_src, from: hourOf(from_src), to: hourOf(to_src) };
}

/** The stretches in which the venue itself is staffed; the whole day while nothing is known. */
export function openingRanges(record: VenueRecord): BusinessHourRange[] {
  if (record.ori_business_time?.length) return record.ori_business_time;
  const [from, to] = [record.stadium_clock_start || 0, record.stadium_clock_end || 24];
  return [readRange(`${formatNumber(from)}:00-${formatNumber(to)}:00`)];
}

/** A stretch may go on after midnight. */
const lengthOf = ({ from, to }: BusinessHourRange) =>
  from === '' || to === '' ? 0 : to > from ? to - from : to - from + 24;

export const hoursOf = (ranges: BusinessHourRange[]): number =>
  Number(ranges.reduce((sum, range) => sum + lengthOf(range), 0).toFixed(2));

const businessClock = ({ business_clock_start, business_clock_end }: VenueRecord) => ({
  start: Number(business_clock_start) || 0,
  end: Number(business_clock_end) || 24,
});

export const businessHours = (record: VenueRecord): number => {
  const { start, end } = businessClock(record);
  return end - start;
};

/** Players can book from that hour on. */
export function isOpenAt(record: VenueRecord, hour: number): boolean {
  const { start, end } = businessClock(record);
  return hour >= start && hour < end;
}
