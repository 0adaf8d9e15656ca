import { eventBus } from 'kovan-util/eventBus';
import { reloadHome } from '../home/reloadHome';

/**
 * Events that tell a list to reload after a change on another screen. Each is named after what the list
 * shows.
 */
export const clubEvents = {
  clubs: 'StadiumClubPageListener',
  /** Also received by the page of a single activity. */
  activities: 'ActivityQueryPageListener',
  members: 'MemberManagerPageListener',
};

const REFRESH_LIST = 1;

/**
 * Reloads the list of clubs, and the home screen, which shows the number of clubs and members, and the income
 * from activities.
 */
export function refreshClubs() {
  eventBus.emit(clubEvents.clubs, { type: REFRESH_LIST });
  reloadHome();
}
/**
 * Reloads every screen that shows activities. Emits no value, because the lists of activities would mistake
 * it for an activity's id.
 */
export const refreshActivities = () => eventBus.emit(clubEvents.activities);
export const refreshMembers = () => eventBus.emit(clubEvents.members, { type: REFRESH_LIST });
