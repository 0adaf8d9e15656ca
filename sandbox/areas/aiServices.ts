/*
 * Reports the opening time that a venue gains per weekday and per holiday, with totals, from its
 * clock hours and a fixed table of holidays. If `isAI` is false, the rows stay and their gains are
 * zero.
 */
import { weekList } from 'kovan-util/weekUtil';
import type { Call, Routes } from '../types';
import { isAI, venueOf } from './venue';

const holidays = { 春节: 7, 清明节: 1, 劳动节: 2, 端午节: 1, 中秋节: 1, 国庆节: 3 };

const sumOf = (numbers: number[]) => numbers.reduce((sum, one) => sum + one, 0);

/**
 * Returns the hours and holidays on which the robots keep a venue open, in addition to its own opening hours.
 */
function addedTimes(call: Call) {
  const { stadium_clock_start: start, stadium_clock_end: end } = venueOf(call);
  // A venue open from 8 to 22 is closed for 24 - 14 = 10 hours, which are the hours added to each
  // weekday.
  const hours = isAI(call) ? 24 - (end - start) : 0;
  const time = (hour: number) => `${String(hour).padStart(2, '0')}:00`;
  const week = weekList.map(({ label }) => ({
    name: label,
    times: [`${time(start)} - ${time(end)}`],
    kovan: hours,
  }));
  const days = Object.entries(holidays).map(([name, count]) => ({
    name,
    shutdown_count: isAI(call) ? count : 0,
  }));
  return {
    business: { list: week, total: hours * week.length },
    closure: { list: [], total: 0 },
    shutdown: { list: days, total: sumOf(days.map(({ shutdown_count }) => shutdown_count)) },
  };
}

export const aiServices: Routes = {
  'GET stadium/business-info': addedTimes,
};
