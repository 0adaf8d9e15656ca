import { rootStore } from 'kovan-state/rootStore';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import type { VenueMember } from '@/stores/members/memberService';

/** Somebody without any name is told from the others by the end of the number. */
export const nameOf = ({ name, user_name, mobile }: VenueMember) =>
  name?.trim() || user_name || `会员${(mobile ?? '').slice(-4)}`;

export const avatarOf = ({ avatar }: VenueMember) =>
  avatar ? rootStore.file.commonUrl(avatar, { size: 80 }) : undefined;

export const lastBookingOf = ({ latest_bill_time }: VenueMember) =>
  isZero(latest_bill_time) ? '暂无' : dayjs(latest_bill_time).format('YYYY.MM.DD');
