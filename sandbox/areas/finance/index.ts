/*
 * Replies with a venue's months from the current one backwards, each with a title and its first
 * and last day.
 */
import { now } from 'kovan-util/clock';
import { type Routes, requireFields } from '../../types';
import { venueOf } from '../venue';

const monthBefore = (count: number) => {
  const month = now().subtract(count, 'month');
  return {
    title: month.format('YYYY年MM月'),
    date_start: month.startOf('month').format('YYYY-MM-DD'),
    date_end: month.endOf('month').format('YYYY-MM-DD'),
  };
};

export const finance: Routes = {
  'GET finance/month-list': (call) => {
    requireFields(call.params, 'stadium_id');
    // A month counts as 30 days here: 95 `online_days` give 1 + 3 = 4 months, and a venue without
    // the field gets only the current month.
    const length = 1 + Math.floor((venueOf(call).online_days ?? 0) / 30);
    return Array.from({ length }, (_, count) => monthBefore(count));
  },
};
