import { dayOf, timeText } from 'kovan-stadium/time';
import { dayjs, now, today } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import type { ClubActivity } from '@/stores/club/types';

export interface RowHead {
  /** The first one that is over. */
  isPast: boolean;
  /** "今天" or "3月5日", over the first activity of a day. */
  day: string;
}

const startDay = ({ starttime }: ClubActivity) => (isZero(starttime) ? '' : dayOf(starttime!));

const dayText = (day: string) => {
  if (!day) return '';
  return day === today() ? '今天' : dayjs(day).format('M月D日');
};

/** What stands over each row. The order is the servers'. */
export function headsOf(activities: ClubActivity[]): RowHead[] {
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
