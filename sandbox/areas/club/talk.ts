import { dayjs, now } from 'kovan-util/clock';
import { allActivities } from '../../data/activities';
import { type ClubSeed, clubsOf } from '../../data/clubs';
import { playerIdOf } from '../../data/rooms';
import { hub } from '../../messaging/hub';
import { postPlatformMessage, postText } from '../../messaging/write';
import { stamp } from '../../replies';
import type { Call } from '../../types';
import { perWorld, type World } from '../../world';
import { challengeType, recordOf } from './activities';
import { announce, invite } from './announce';

/** Fills the clubs' chats with earlier messages, among them one of each kind that the platform posts. */
const addPastMessages = perWorld((world) => {
  const [mainClub, evening] = clubsOf(world) as [ClubSeed, ClubSeed];
  const me = mainClub.members[0]!.user_id;
  const ago = (hours: number) => now().subtract(hours, 'hour').valueOf();
  const says = (club: ClubSeed, member: number, text: string, hours: number) =>
    postText(world, club.session_id, String(club.members[member]!.user_id), text, ago(hours));
  const upcoming = allActivities(world).filter(
    ({ club_id, starttime, isCancelled }) => club_id === mainClub.id && starttime > stamp() && !isCancelled,
  );
  const next = (kind: number) => upcoming.find(({ activity_type }) => activity_type === kind);
  const [game, match] = [next(1), next(challengeType)];
  const month = now().startOf('month').subtract(1, 'month');

  announce(world, mainClub, 'create', mainClub.members.slice(0, 1), ago(24 * 40));
  postPlatformMessage(
    world,
    mainClub.session_id,
    {
      from: '10000',
      type: 'rank_info',
      status: 'month',
      extra_data: {
        rank_type: 'month',
        date: month.format('YYYY-MM'),
        date_describe: month.format('YYYY年M月'),
        rank: mainClub.members.slice(5, 8).map(({ username }) => ({ username, avatar: '' })),
      },
    },
    ago(36),
  );
  says(mainClub, 1, '周三晚上有人打双打吗？', 30);
  says(mainClub, 6, '我来，还差两位', 29);
  announce(world, mainClub, 'join', mainClub.members.slice(177, 179), ago(28));
  if (match)
    postPlatformMessage(
      world,
      mainClub.session_id,
      {
        from: String(match.organiser.user_id),
        type: 'activity_info',
        status: 'create',
        extra_data: { activityInfo: JSON.stringify(recordOf(match, me)) },
      },
      ago(26),
    );
  announce(world, mainClub, 'leave', [{ user_id: 1, username: '郑海', mobile: '', sex: 1 }], ago(25));
  if (match) invite(world, mainClub, match, ago(4));
  says(mainClub, 3, '昨天的场地灯光真不错', 3);
  if (game) invite(world, mainClub, game, ago(2));
  says(mainClub, 2, '今晚7点的挑战还有位置吗？\n我想带一位朋友', 1);
  says(evening, 4, '周六老时间见', 50);

  const readAt = { [me]: dayjs(ago(5)).toISOString() };
  for (const club of [mainClub, evening])
    hub(world).find(club.session_id)!.attributes.__lastReadAt__ = readAt;
  return true;
});

/** Returns the club's conversation. */
export function roomOf(world: World, { session_id }: ClubSeed) {
  addPastMessages(world);
  return hub(world).find(session_id);
}

/** Returns the latest message in a club's chat, and how many messages the user hasn't read. */
export function talkOf({ world, user }: Pick<Call, 'world' | 'user'>, club: ClubSeed) {
  const room = roomOf(world, club);
  const textMessages = (room?.messages ?? []).filter(({ content }) => content._lctype === -1);
  const me = playerIdOf(user.id);
  const readAt = room?.attributes.__lastReadAt__?.[me];
  const isNew = (time: number) => !readAt || time > dayjs(readAt).valueOf();
  const last = textMessages.at(-1);
  return {
    last_lean_message: last?.content._lctext ?? '',
    last_message_from: club.members.find(({ user_id }) => String(user_id) === last?.from)?.username ?? '',
    // Always 0 for staff: they can't read the chat, so they could never clear the count.
    unread_lean_count: room?.members.includes(String(me))
      ? textMessages.filter(({ from, timestamp }) => from !== String(me) && isNew(timestamp)).length
      : 0,
  };
}
