import { withEmoji } from 'kovan-util/emojiLazy';
import type { ClubRow } from '@/stores/club/types';

/** Returns how many games and challenges players can still join: `约球2场 挑战1场`. */
export const activitiesText = ({ yueqiu_count, tiaozhan_count }: ClubRow) =>
  [
    ['约球', yueqiu_count],
    ['挑战', tiaozhan_count],
  ]
    .filter(([, count]) => Number(count) > 0)
    .map(([kind, count]) => `${kind}${count}场`)
    .join(' ');

/** Returns a one-line preview of the club's last message. */
export function lastMessageText(club: ClubRow) {
  const { last_lean_message: text, last_message_from: from, unread_lean_count } = club;
  if (!text) return '暂无消息';
  const unread = Number(unread_lean_count) > 1 ? `(${unread_lean_count}条)` : '';
  return `${unread}${from ? `${from}: ` : ''}${withEmoji(text).replace(/\n/g, ' ')}`;
}
