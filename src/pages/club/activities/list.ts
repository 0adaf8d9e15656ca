import { dayOf, timeText } from 'kovan-stadium/time';
import { dayjs, now, today } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import type { ClubActivity } from '@/stores/club/types';

export interface RowHeading {
  /**
   * Whether the heading for past activities goes above this activity. True only for the first one that is
   * over.
   */
  isPast: boolean;
  /** "今天" or "3月5日" for the first activity of a day, otherwise ''. */
  day: string;
}

const startDay = ({ starttime }: ClubActivity) => (isZero(starttime) ? '' : dayOf(starttime!));

const dayText = (day: string) => {
  if (!day) return '';
  return day === today() ? '今天' : dayjs(day).format('M月D日');
};

/** Returns one heading per activity, in the given order. The servers have already sorted the activities. */
export function headingsOf(activities: ClubActivity[]): RowHeading[] {
  const time = timeText(now());
  const isOver = ({ endtime }: ClubActivity) => !isZero(endtime) && endtime! <= time;
  const firstPast = activities.findIndex(isOver);
  const days = new Set(['']);
  return activities.map((activity, at) => {
    const day = startDay(activity);
    const isNew = !days.has(day);
    days.add(day);
    return { isPast: at === firstPast, day: isNew ? dayText(day) : '' };
  });
}
