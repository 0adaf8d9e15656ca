import { rootStore } from 'kovan-state/rootStore';
import { dottedDate } from 'kovan-util/date';

export const avatarOf = ({ avatar }: { avatar?: string }) =>
  avatar ? rootStore.file.commonUrl(avatar, { size: 80 }) : undefined;

export const lastBookingOf = ({ latest_bill_time }: { latest_bill_time?: string }, never = '暂无') =>
  dottedDate(latest_bill_time) || never;
