import type { Bulletin } from '@/stores/club/types';

/** Returns when the club began to show a bulletin, and when it stopped, on one line each. */
export const timesText = ({ created_time, endtime }: Bulletin) =>
  [created_time && `${created_time}发起`, endtime && `${endtime}删除`].filter(Boolean).join('\n');
