import { eventBus } from 'kovan-util/eventBus';

/** The lists that hear of changes elsewhere, by what they show. */
export const clubEvents = {
  clubs: 'StadiumClubPageListener',
  /** The page of one activity hears it too. */
  activities: 'ActivityQueryPageListener',
  members: 'MemberManagerPageListener',
};

const REFRESH_LIST = 1;

export const refreshClubs = () => eventBus.emit(clubEvents.clubs, { type: REFRESH_LIST });
export const refreshActivities = () => eventBus.emit(clubEvents.activities, REFRESH_LIST);
export const refreshMembers = () => eventBus.emit(clubEvents.members, { type: REFRESH_LIST });
