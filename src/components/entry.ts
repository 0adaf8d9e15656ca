import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import type { PlainRoute, RouteName, Way } from 'kovan-state/routes';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { notOnDemoText } from '@/stores/venue/demo';
import { takeOver } from '@/stores/venue/switchVenue';

/** What a tap on the home screens does. The steps run in this order; a refusal ends them. */
interface Steps {
  /** Labels for the action log, also when the tap is refused. */
  path?: string[];
  /** A demo venue shows it and doesn't let it act. */
  notOnDemo?: boolean;
  /** Some venues have it only after the upgrade to an AI venue; a number is a level of that lock. */
  needsAI?: boolean | number;
  act?: () => unknown;
  open?: (to: RouteName) => unknown;
}

/** Takes over the way to the screen `to`, with its permission check and what it is given. */
interface OwnWay {
  to?: RouteName;
  params?: undefined;
  open: (to: RouteName) => unknown;
}

/** The screen `to` opens after the permission check. */
export type Entry = Steps & (Way | { to?: PlainRoute; params?: undefined } | OwnWay);

const isLocked = (level: boolean | number) =>
  rootStore.stadium.hasLimitAI(typeof level === 'number' ? level : undefined);

export function enter({ path, notOnDemo, needsAI, act, to, params, open }: Entry) {
  if (path) log({ path });
  if (notOnDemo && rootStore.stadium.is_demo_stadium) return toastInfo(notOnDemoText);
  if (needsAI && isLocked(needsAI)) return;
  act?.();
  if (!to) return;
  if (open) open(to);
  else rootStore.nav.navigate(to, params);
}

/** What opens from a home or its drawer is at that venue, where another one may be current. */
export async function enterAt(venue: VenueRecord | undefined, entry: Entry) {
  if (!(entry.to && venue) || (await takeOver(venue))) enter(entry);
}
