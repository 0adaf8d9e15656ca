import type { Bulletin } from '@/stores/club/types';

/** From when to when a club has shown it. */
export const timesText = ({ created_time, endtime }: Bulletin) =>
  [created_time && `${created_time}发起`, endtime && `${endtime}删除`].filter(Boolean).join('\n');
