import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteLink, RouteName, RouteWithoutParams } from 'kovan-state/routes';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { notOnDemoText } from '@/stores/venue/demo';
import { switchInPlace } from '@/stores/venue/switchVenue';

/**
 * What happens when an `Entry` is tapped, in the order of these fields. If `notOnDemo` or `needsAI` blocks
 * the tap, the remaining steps are skipped.
 */
interface TapSteps {
  /** Labels for the action log. Logged even if the tap is blocked. */
  path?: string[];
  /** If true, a tap at a demo venue only shows a toast. */
  notOnDemo?: boolean;
  /**
   * Locks the feature at a venue that isn't an AI venue and has `ext_setting.is_limit_ai` set: a tap then
   * only shows a notice. If this is a number, only that value of `is_limit_ai` locks it.
   */
  needsAI?: boolean | number;
  act?: () => unknown;
  open?: (to: RouteName) => unknown;
}

/**
 * An `Entry` with its own function `open`, which receives the route `to`. That function has to open the
 * screen, including the permission check and the parameters.
 */
interface CustomNavigation {
  to?: RouteName;
  params?: undefined;
  open: (to: RouteName) => unknown;
}

/**
 * What a tile, row or button does when it is tapped. If `to` is set, it opens that screen after the
 * permission check.
 */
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
