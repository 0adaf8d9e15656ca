import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';

export const switchingText = '场馆切换中';

/** After that long the manager may choose another venue, whatever the first one does. */
const busyTime = 3000;

let running: object | undefined;

/** One switch at a time; a second one is refused. */
export async function oneSwitch(run: () => Promise<unknown>) {
  if (running) return toastInfo(switchingText);
  const own = {};
  running = own;
  const end = () => {
    if (running === own) running = undefined;
  };
  const timer = setTimeout(end, busyTime);
  try {
    await run();
  } finally {
    clearTimeout(timer);
    end();
  }
}

/** Whether the platform has closed its service for the venue; then its notice is open. */
export const isBlocked = (venue: VenueRecord) => rootStore.init.checkServiceBlock(venue.id, true);

/** Makes the venue current in the role of its row. Answers whether it is; a failure is told. */
export async function makeCurrent(venue: VenueRecord): Promise<boolean> {
  const { stadium, user } = rootStore;
  if (await isBlocked(venue)) return false;
  user.setRoleId(Number(venue.role_id));
  try {
    await stadium.fetchStadiumInfo(venue.id, venue);
    return true;
  } catch (cause) {
    const { stale, busy } = Failure.from(cause);
    // Another choice is under way, and with it its role.
    if (stale || busy) return false;
    user.setRoleId(stadium.info.role_id);
    stadium.rejectWith(cause);
    return false;
  }
}

/** Leads on from the pages of an application that has been approved: once, though several hear of it. */
export function openHome(venue: VenueRecord) {
  const { nav, stadium } = rootStore;
  const open = async () => {
    if (await makeCurrent(venue)) nav.reset('HomeTab');
  };
  return quietly(stadium.fetchWith('openHome', open));
}
