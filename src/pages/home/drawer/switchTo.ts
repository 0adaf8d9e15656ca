import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { makeCurrent } from '@/stores/venue/switchVenue';

const homeEvents = ['homeHeaderCheckAppStatus', 'checkPlayerImport', 'checkPlayerImportByApi'];

/** The home shows the venue: made anew where the person's role there is of another kind. */
export async function switchTo(venue: VenueRecord) {
  const { stadium, homeTab, homeRefresh, nav } = rootStore;
  const isOtherRole = stadium.isMangerOrShopKeeper() !== stadium.isMangerOrShopKeeper(venue);
  homeTab.enableHomeLoading();
  const isCurrent = await makeCurrent(venue);
  // What lies over the home belongs to the former venue.
  if (isCurrent && (isOtherRole || !nav.isTopRouter('HomeTab'))) return nav.reset('HomeTab');
  homeTab.disableHomeLoading();
  if (!isCurrent) return;
  for (const name of homeEvents) eventBus.emit(name);
  homeRefresh.forceRefreshAll();
}
