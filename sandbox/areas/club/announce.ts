import { TYPE_PK } from '../../../src/stores/club/kinds';
import type { ActivitySeed } from '../../data/activities';
import type { ClubSeed, Person } from '../../data/clubs';
import { postPlatformMessage } from '../../messaging/write';
import type { World } from '../../world';

/** Posts a message to the club's chat: that the club was created, or which members have joined or left. */
export const announce = (
  world: World,
  { session_id }: ClubSeed,
  status: 'create' | 'join' | 'leave',
  people: Person[],
  time?: number,
) =>
  postPlatformMessage(
    world,
    session_id,
    {
      from: String(people[0]!.user_id),
      type: 'club_info',
      status,
      at: people.map(({ user_id, username }) => ({ user_id, user_name: username })),
    },
    time,
  );

/** Posts an invitation to an activity to the club's chat. */
export const invite = (world: World, { session_id }: ClubSeed, activity: ActivitySeed, time?: number) =>
  postPlatformMessage(
    world,
    session_id,
    {
      from: String(activity.organiser.user_id),
      type: activity.activity_type === TYPE_PK ? 'club_pk' : 'club_invite_play_ball',
      status: 'create',
      extra_data: { clubId: activity.club_id, activityId: activity.id },
    },
    time,
  );
