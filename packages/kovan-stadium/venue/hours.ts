import { formatNumber } from 'kovan-util/number';
import type { BusinessHourRange, VenueRecord } from './types';

const hourOf = (time: string): number | '' => {
  if (!time) return '';
  const [hour, minute = 0] = time.split(':').map(Number);
  return Number((hour! + minute / 60).toFixed(2));
};

/** Parses opening hours such as "09:00-22:30". */
export function parseRange(src: string): BusinessHourRange {
  const [from_src = '', to_src = ''] = src.split('-').map((time) => time.trim());
  return { src, from_src, to_src, from: hourOf(from_src), to: hourOf(to_src) };
}

/**
 * Returns the hours in which the venue is staffed, or the whole day if they are unknown. An AI venue can be
 * open at other hours, too.
 */
export function openingRanges(record: VenueRecord): BusinessHourRange[] {
  if (record.ori_business_time?.length) return record.ori_business_time;
  const [from, to] = [record.stadium_clock_start || 0, record.stadium_clock_end || 24];
  return [parseRange(`${formatNumber(from)}:00-${formatNumber(to)}:00`)];
}

/** Returns the length in hours. A range may end after midnight. */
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

/** Whether players can book at `hour`. */
export function isOpenAt(record: VenueRecord, hour: number): boolean {
  const { start, end } = businessClock(record);
  return hour >= start && hour < end;
}
