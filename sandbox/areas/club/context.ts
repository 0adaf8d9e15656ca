import { dayjs } from 'kovan-util/clock';
import { type ClubSeed, clubsOf } from '../../data/clubs';
import { playerIdOf } from '../../data/rooms';
import { hub } from '../../messaging/hub';
import { stamp } from '../../replies';
import { type Call, refuse } from '../../types';
import type { World } from '../../world';
import { venueAllowing, venueOf } from '../venue';

/** The club of a request, which only those see who run the clubs of its venue. */
export function clubOf(call: Call, id: unknown = call.params.club_id): ClubSeed {
  const club = clubsOf(call.world).find((one) => one.id === Number(id)) ?? refuse('俱乐部不存在或已注销');
  venueAllowing({ ...call, params: { stadium_id: club.stadium_id } }, 'stadium-club');
  return club;
}

export const clubsAt = (call: Call) =>
  clubsOf(call.world).filter(({ stadium_id }) => stadium_id === venueOf(call).id);

/** Puts a message into the club's box. */
export const note = (club: ClubSeed, content: string) =>
  club.messages.unshift({ content, created_time: stamp(), isRead: false });

/** What was said in the club, and how much of it the person hasn't read. */
export function talkOf({ world, user }: Pick<Call, 'world' | 'user'>, { session_id, members }: ClubSeed) {
  const room = hub(world).find(session_id);
  const said = (room?.messages ?? []).filter(({ content }) => content._lctype === -1);
  const me = playerIdOf(user.id);
  const readAt = room?.attributes.__lastReadAt__?.[me];
  const isNew = (time: number) => !readAt || time > dayjs(readAt).valueOf();
  const last = said.at(-1);
  return {
    last_lean_message: last?.content._lctext ?? '',
    last_message_from: members.find(({ user_id }) => String(user_id) === last?.from)?.username ?? '',
    unread_lean_count: said.filter(({ from, timestamp }) => from !== String(me) && isNew(timestamp)).length,
  };
}

export const roomOf = (world: World, { session_id }: ClubSeed) => hub(world).find(session_id);
