import { isApproved, isListed } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameUser } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { eventBus } from 'kovan-util/eventBus';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { when } from 'mobx';
import { hasUnsavedChanges } from '../unsavedChecks';

const switchingText = '场馆切换中';

/** Milliseconds after which the manager may choose another venue, even if the first one is still loading. */
const lockTimeout = 3000;

let running: Promise<unknown> | undefined;

/**
 * Runs one venue switch at a time. While one is running, a second call only shows a toast and resolves to
 * `undefined`.
 */
export async function runSwitch<Outcome>(run: () => Promise<Outcome>): Promise<Outcome | undefined> {
  if (running) {
    toastInfo(switchingText);
    return undefined;
  }
  const current = run();
  running = current;
  const end = () => {
    if (running === current) running = undefined;
  };
  const timer = setTimeout(end, lockTimeout);
  try {
    return await current;
  } finally {
    clearTimeout(timer);
    end();
  }
}

/** Waits for a running venue switch to finish. */
export const waitForSwitch = () => ignoreFailure(running);

/**
 * Resolves to true if the platform has closed its service for the venue. In that case, also opens the notice
 * about it.
 */
export const checkServiceClosed = (venue: VenueRecord) => rootStore.init.checkServiceBlock(venue.id, true);

/** How many times the user has cancelled waiting for a venue. */
let cancelCount = 0;

/**
 * Makes the venue current, in the role given in `venue`. Shows errors. Resolves to false if the venue can't
 * be opened.
 */
export async function loadAsCurrent(venue: VenueRecord): Promise<boolean> {
  const { stadium, user } = rootStore;
  const countBefore = cancelCount;
  if ((await checkServiceClosed(venue)) || cancelCount !== countBefore) return false;
  user.setRoleId(Number(venue.role_id));
  try {
    await stadium.fetchStadiumInfo(venue.id, venue);
    return true;
  } catch (cause) {
    const { stale, busy } = Failure.from(cause);
    if (busy) toastInfo(switchingText);
    // Don't restore the role: another switch is running, and has already set its own.
    if (stale || busy) return false;
    user.setRoleId(stadium.info.role_id);
    stadium.rejectWith(cause);
    return false;
  }
}

/** The venue switches that the user is waiting for. If one fails, the loading screen stays for the others. */
const pendingSwitches = new Set<symbol>();

/**
 * Milliseconds until the user can cancel a venue switch. A request over a dead connection takes two minutes
 * to fail.
 */
const cancelDelay = 8000;

/** Cancels all running venue switches, so that the user stays at the previous venue. */
function cancelSwitches() {
  const { homeTab, stadium } = rootStore;
  cancelCount++;
  pendingSwitches.clear();
  stadium.cancelAnySwitch();
  homeTab.disableHomeLoading();
}

/**
 * Makes the venue current while a loading screen covers the app. On success, the screen that opens next has
 * to remove the loading screen.
 */
export async function loadAsCurrentWithCover(venue: VenueRecord): Promise<boolean> {
  const { homeTab } = rootStore;
  const switchId = Symbol();
  pendingSwitches.add(switchId);
  homeTab.enableHomeLoading();
  setTimeout(() => {
    if (pendingSwitches.has(switchId)) homeTab.cancelSwitch = cancelSwitches;
  }, cancelDelay);
  const isCurrent = await ignoreFailure(ifSameUser(loadAsCurrent(venue)));
  const isAwaited = pendingSwitches.delete(switchId);
  if (isCurrent) homeTab.cancelSwitch = undefined;
  else if (isAwaited && !pendingSwitches.size) homeTab.disableHomeLoading();
  return Boolean(isCurrent);
}

const homeEvents = ['homeHeaderCheckAppStatus', 'checkPlayerImport', 'checkPlayerImportByApi'];

/** Closes the dialogs over the home screen, because they are about the previous venue. */
function closeDialogs() {
  const { alert, alertRepeat, alertOther } = rootStore;
  eventBus.emit('ask.close');
  for (const store of [alert, alertRepeat, alertOther]) store.hide();
}

/**
 * Runs `change`, which opens another screen, and waits until that screen shows. Otherwise the change would
 * close a dialog that the caller opens next.
 */
async function changeScreen(change: () => void) {
  const { nav } = rootStore;
  const from = nav.topRoute?.key;
  change();
  await when(() => nav.topRoute?.key !== from);
}

/**
 * Shows the current venue on the home screen. Opens a new home screen if other screens cover the old one, or
 * if `isOtherRole` is true: the user is manager or shopkeeper (店长) of only one of the two venues.
 */
async function showHome(isOtherRole: boolean) {
  const { homeTab, homeRefresh, nav } = rootStore;
  closeDialogs();
  if (isOtherRole || !nav.isTopRouter('HomeTab')) return changeScreen(() => nav.reset('HomeTab'));
  homeTab.setHomeVenue();
  homeTab.disableHomeLoading();
  for (const name of homeEvents) eventBus.emit(name);
  homeRefresh.forceRefreshAll();
}

/**
 * Asks for confirmation before all screens above the home screen are closed, if unsaved input would be lost.
 * Resolves to true if they may be closed.
 */
export const confirmCloseAll = async (title: string): Promise<boolean> =>
  !hasUnsavedChanges() || confirm({ title, contentText: '当前页面未保存的内容将会丢失', danger: true });

/** Like `confirmCloseAll`, but for a switch to another venue. */
export const confirmSwitch = ({ name }: VenueRecord) => confirmCloseAll(`切换到“${name}”？`);

/**
 * Switches to a venue, in the role given in `venue`, and shows its home screen. Resolves to true on success;
 * on failure, the user is told why.
 */
export async function switchAndShowHome(venue: VenueRecord): Promise<boolean> {
  const { stadium } = rootStore;
  if (!(await confirmSwitch(venue))) return false;
  const hasSwitched = await runSwitch(async () => {
    const isOtherRole = stadium.isMangerOrShopKeeper() !== stadium.isMangerOrShopKeeper(venue);
    const isCurrent = await loadAsCurrentWithCover(venue);
    if (isCurrent) await showHome(isOtherRole);
    return isCurrent;
  });
  return Boolean(hasSwitched);
}

/**
 * Like `switchAndShowHome`, for a venue that players can book but that isn't approved yet. Such a venue has
 * its own home screen, `IntroIndexUnEntryPage`.
 */
async function switchToListed(venue: VenueRecord): Promise<boolean> {
  const { nav, stadium } = rootStore;
  // Just after the app has started, this venue may still be loading.
  await stadium.waitUntilCurrent(venue.id);
  if (Number(stadium.info.id) === Number(venue.id)) return true;
  if (!(await confirmSwitch(venue))) return false;
  const hasSwitched = await runSwitch(async () => {
    if (!(await switchInPlace(venue))) return false;
    closeDialogs();
    await changeScreen(() => nav.reset('IntroIndexUnEntryPage', introParams(venue)));
    return true;
  });
  return Boolean(hasSwitched);
}

export const findVenue = (id: number) => rootStore.stadium.list.data.find((venue) => Number(venue.id) === id);

/**
 * Switches to the venue of a record, unless it is already current. Resolves to true if the record can now be
 * opened. Call this before opening any record that may belong to another venue:
 *
 *     if (await switchToVenue(message.stadium_id)) open();
 *
 * A record without a venue id belongs to the current venue.
 */
export async function switchToVenue(venueId?: number | string): Promise<boolean> {
  const id = Number(venueId) || 0;
  const { init, stadium } = rootStore;
  if (!id) return true;
  if (id === Number(currentScope().venue)) {
    stadium.cancelVenueSwitch();
    return true;
  }
  // Reload the list of venues: this one may have been added after the list was loaded.
  if (!findVenue(id)) await ifSameUser(init.fetchStadium());
  const venue = findVenue(id);
  if (!venue) toastInfo('无场馆信息');
  // Don't switch to a venue that players can't find yet. The screens that open for it are given its id, so it
  // doesn't have to be the current venue.
  if (!venue || !(isApproved(venue) || isListed(venue))) return Boolean(venue);
  if (!(await (isApproved(venue) ? switchAndShowHome : switchToListed)(venue))) return false;
  toastInfo(`已切换到“${venue.name}”`, 3);
  return true;
}

/**
 * Whether a screen with unsaved input covers `IntroIndexUnEntryPage`, the home screen of a venue that hasn't
 * joined the platform yet. If so, don't navigate: that home screen continues by itself once it is visible
 * again.
 */
export function hasEditsAboveApplication(): boolean {
  const { nav } = rootStore;
  const home = 'IntroIndexUnEntryPage';
  return hasUnsavedChanges() && nav.containRouter(home) && !nav.isTopRouter(home);
}

/**
 * Makes a venue current without leaving the open screen. For screens that open above the home screen of
 * another venue, such as the management system of a venue that isn't approved yet. Resolves to true if the
 * switch succeeds and the manager is still on the same screen.
 */
export async function switchInPlace(venue: VenueRecord): Promise<boolean> {
  const { homeTab, nav, stadium } = rootStore;
  const previousVenue = stadium.info;
  if (Number(previousVenue.id) === Number(venue.id)) return true;
  const from = nav.topRoute?.key;
  const isCurrent = await ignoreFailure(stadium.fetchWith('takeOver', () => loadAsCurrent(venue)));
  if (nav.topRoute?.key === from) return Boolean(isCurrent);
  // If the home screen is now visible, its own venue becomes current again.
  if (nav.state) homeTab.restoreHomeVenue(undefined, nav.state);
  // If another screen is visible, the manager continues there at the previous venue.
  if (isCurrent && !nav.isTopRouter('HomeTab')) stadium.returnTo(previousVenue);
  return false;
}

/**
 * Makes a venue current again, in order to reopen a screen that belongs to it. If the venue isn't approved
 * yet, the home screen stays, because such a venue's screens open above the home screen of another one.
 */
export async function restoreVenue(venueId: string): Promise<boolean> {
  if (!findVenue(Number(venueId))) await ifSameUser(rootStore.init.fetchStadium());
  const venue = findVenue(Number(venueId));
  if (!venue || isApproved(venue)) return switchToVenue(venueId);
  // Just after the app has started, this venue may still be loading.
  await ifSameUser(rootStore.stadium.waitUntilCurrent(venue.id));
  return switchInPlace(venue);
}

/** Makes the home screen's own venue current again. Call this when the home screen becomes visible. */
export function returnToHomeVenue(venue: VenueRecord) {
  if (rootStore.stadium.returnTo(venue)) showHome(false);
}

/**
 * Opens the home screen after the platform has approved a venue: only once, even if several events report it.
 */
export function openHome(venue: VenueRecord) {
  const { nav, stadium } = rootStore;
  const open = async () => {
    if (await loadAsCurrent(venue)) nav.reset('HomeTab');
  };
  return ignoreFailure(stadium.fetchWith('openHome', open));
}
