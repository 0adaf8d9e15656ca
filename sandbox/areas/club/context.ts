import { type ClubSeed, clubsOf } from '../../data/clubs';
import { stamp } from '../../replies';
import { type Call, refuse } from '../../types';
import { venueOf, venueWithPermission } from '../venue';

/** Returns the club that a request is about. Refuses users who don't manage the clubs of its venue. */
export function clubOf(call: Call, id: unknown = call.params.club_id): ClubSeed {
  const club = clubsOf(call.world).find((one) => one.id === Number(id)) ?? refuse('俱乐部不存在或已注销');
  venueWithPermission({ ...call, params: { stadium_id: club.stadium_id } }, 'stadium-club');
  return club;
}

export const clubsAt = (call: Call) =>
  clubsOf(call.world).filter(({ stadium_id }) => stadium_id === venueOf(call).id);

/** Adds a message to the club's inbox. */
export const note = (club: ClubSeed, content: string) =>
  club.messages.unshift({ content, created_time: stamp(), isRead: false });
