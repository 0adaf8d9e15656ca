import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteLink, RouteName, RouteWithoutParams } from 'kovan-state/routes';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { notOnDemoText } from '@/stores/venue/demo';
import { switchInPlace } from '@/stores/venue/switchVenue';

/**
 * What a tap on an entry does, in this order. If the venue doesn't allow the tap, the remaining steps are
 * skipped.
 */
interface TapSteps {
  /** Labels for the action log. Logged even if the tap is blocked. */
  path?: string[];
  /** At a demo venue, a tap only shows a toast. */
  notOnDemo?: boolean;
  /**
   * Blocks the tap, and shows why, if the feature is reserved for AI venues. With a number, this applies only
   * to venues whose lock has that level.
   */
  needsAI?: boolean | number;
  act?: () => unknown;
  open?: (to: RouteName) => unknown;
}

/**
 * An entry that calls `open` instead of opening the screen `to` itself. `open` is then responsible for the
 * permission check and the parameters.
 */
interface CustomNavigation {
  to?: RouteName;
  params?: undefined;
  open: (to: RouteName) => unknown;
}

/** An entry on a home screen. Opens the screen `to` after the permission check. */
export type Entry = TapSteps &
  (RouteLink | { to?: RouteWithoutParams; params?: undefined } | CustomNavigation);

const isLocked = (level: boolean | number) =>
  rootStore.stadium.hasLimitAI(typeof level === 'number' ? level : undefined);

export function openEntry({ path, notOnDemo, needsAI, act, to, params, open }: Entry) {
  if (path) log({ path });
  if (notOnDemo && rootStore.stadium.is_demo_stadium) return toastInfo(notOnDemoText);
  if (needsAI && isLocked(needsAI)) return;
  act?.();
  if (!to) return;
  if (open) open(to);
  else rootStore.nav.navigate(to, params);
}

/**
 * Like `openEntry`, but if the entry opens a screen, switches to `venue` first. This is needed because a home
 * screen may belong to a venue other than the current one.
 */
export async function openEntryAt(venue: VenueRecord | undefined, entry: Entry) {
  if (!(entry.to && venue) || (await switchInPlace(venue))) openEntry(entry);
}
