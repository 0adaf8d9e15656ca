import { eventBus } from 'kovan-util/eventBus';
import { reloadHome } from '../home/reloadHome';

/** The lists that hear of changes elsewhere, by what they show. */
export const clubEvents = {
  clubs: 'StadiumClubPageListener',
  /** The page of one activity hears it too. */
  activities: 'ActivityQueryPageListener',
  members: 'MemberManagerPageListener',
};

const REFRESH_LIST = 1;

/** The home counts the clubs, their members and what they bring in. */
export function refreshClubs() {
  eventBus.emit(clubEvents.clubs, { type: REFRESH_LIST });
  reloadHome();
}
/** Without a value: the lists of activities would take it for the id of one. */
export const refreshActivities = () => eventBus.emit(clubEvents.activities);
export const refreshMembers = () => eventBus.emit(clubEvents.members, { type: REFRESH_LIST });
