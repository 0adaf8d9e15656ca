import { eventBus } from 'kovan-util/eventBus';
import { reloadHome } from '../home/reloadHome';

/** The lists that hear of changes elsewhere, by what they show. */
export const clubEvents = {
  clubs: 'StadiumClubPageListener',
  /** The page of one activity hears it too. */
  activities: 'ActivityQueryPageListener',
  members: 'MemberManagerPageListener',
};

/** The home counts the clubs, their members and what they bring in. */
export function refreshClubs() {
  eventBus.emit(clubEvents.clubs);
  reloadHome();
}
export const refreshActivities = () => eventBus.emit(clubEvents.activities);
export const refreshMembers = () => eventBus.emit(clubEvents.members);
