import { isApproved, isListed } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, forUser } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { eventBus } from 'kovan-util/eventBus';
import { Failure, quietly } from 'kovan-util/failure';
import { when } from 'mobx';
import { hasOpenEdits } from '../openEdits';

const switchingText = '场馆切换中';

/** After that long the manager may choose another venue, whatever the first one does. */
const busyTime = 3000;

let running: Promise<unknown> | undefined;

/** One switch at a time; a second one is refused. */
export async function oneSwitch<Outcome>(run: () => Promise<Outcome>): Promise<Outcome | undefined> {
  if (running) {
    toastInfo(switchingText);
    return undefined;
  }
  const own = run();
  running = own;
  const end = () => {
    if (running === own) running = undefined;
  };
  const timer = setTimeout(end, busyTime);
  try {
    return await own;
  } finally {
    clearTimeout(timer);
    end();
  }
}

/** Waits for the switch that is under way. */
export const switched = () => quietly(running);

/** Whether the platform has closed its service for the venue; then its notice is open. */
export const isBlocked = (venue: VenueRecord) => rootStore.init.checkServiceBlock(venue.id, true);

/** How often somebody has given up waiting for a venue. */
let givenUp = 0;

/** Makes the venue current in the role of its row. Answers whether it is; a failure is told. */
export async function makeCurrent(venue: VenueRecord): Promise<boolean> {
  const { stadium, user } = rootStore;
  const before = givenUp;
  if ((await isBlocked(venue)) || givenUp !== before) return false;
  user.setRoleId(Number(venue.role_id));
  try {
    await stadium.fetchStadiumInfo(venue.id, venue);
    return true;
  } catch (cause) {
    const { stale, busy } = Failure.from(cause);
    if (busy) toastInfo(switchingText);
    // Another choice is under way, and with it its role.
    if (stale || busy) return false;
    user.setRoleId(stadium.info.role_id);
    stadium.rejectWith(cause);
    return false;
  }
}

/** The switches that are waited for. One that gives way leaves the cover to the others. */
const awaited = new Set<symbol>();

/** A line that swallows everything is waited for two minutes. After that long nobody has to. */
const patience = 8000;

/** Whoever has waited long enough stays where he was. */
function giveUp() {
  const { homeTab, stadium } = rootStore;
  givenUp++;
  awaited.clear();
  stadium.giveUp();
  homeTab.disableHomeLoading();
}

/** Makes the venue current behind the cover, which stays for what comes next. */
export async function loadCovered(venue: VenueRecord): Promise<boolean> {
  const { homeTab } = rootStore;
  const own = Symbol();
  awaited.add(own);
  homeTab.enableHomeLoading();
  setTimeout(() => {
    if (awaited.has(own)) homeTab.giveUp = giveUp;
  }, patience);
  const isCurrent = await quietly(forUser(makeCurrent(venue)));
  const isAwaited = awaited.delete(own);
  if (isCurrent) homeTab.giveUp = undefined;
  else if (isAwaited && !awaited.size) homeTab.disableHomeLoading();
  return Boolean(isCurrent);
}

const homeEvents = ['homeHeaderCheckAppStatus', 'checkPlayerImport', 'checkPlayerImportByApi'];

/** Questions and screens that lie over the home belong to the former venue. */
function closeQuestions() {
  const { alert, alertRepeat, alertOther } = rootStore;
  eventBus.emit('ask.close');
  for (const store of [alert, alertRepeat, alertOther]) store.hide();
}

/** Whatever opens next would be dropped when the screen changes under it. */
async function changeScreen(change: () => void) {
  const { nav } = rootStore;
  const from = nav.topRoute?.key;
  change();
  await when(() => nav.topRoute?.key !== from);
}

/** The home shows the current venue: made anew where the person's role there is of another kind. */
async function showHome(isOtherRole: boolean) {
  const { homeTab, homeRefresh, nav } = rootStore;
  closeQuestions();
  if (isOtherRole || !nav.isTopRouter('HomeTab')) return changeScreen(() => nav.reset('HomeTab'));
  homeTab.takeVenue();
  homeTab.disableHomeLoading();
  for (const name of homeEvents) eventBus.emit(name);
  homeRefresh.forceRefreshAll();
}

/** Before all screens above the home close: what is typed in one of them would go. */
export const mayCloseAll = async (title: string): Promise<boolean> =>
  !hasOpenEdits() || confirm({ title, contentText: '当前页面未保存的内容将会丢失', danger: true });

/** The same before another venue becomes current. */
export const mayGoTo = ({ name }: VenueRecord) => mayCloseAll(`切换到“${name}”？`);

/** Goes to work at a venue, in the role of its row. Answers whether the person is there; what hinders it is told. */
export async function switchTo(venue: VenueRecord): Promise<boolean> {
  const { stadium } = rootStore;
  if (!(await mayGoTo(venue))) return false;
  const isThere = await oneSwitch(async () => {
    const isOtherRole = stadium.isMangerOrShopKeeper() !== stadium.isMangerOrShopKeeper(venue);
    const isCurrent = await loadCovered(venue);
    if (isCurrent) await showHome(isOtherRole);
    return isCurrent;
  });
  return Boolean(isThere);
}

/** The same for a venue that players book, though it has no robots yet: its home is that of its application. */
async function switchToListed(venue: VenueRecord): Promise<boolean> {
  const { nav, stadium } = rootStore;
  // The start may just be loading it.
  await stadium.whenCome(venue.id);
  if (Number(stadium.info.id) === Number(venue.id)) return true;
  if (!(await mayGoTo(venue))) return false;
  const isThere = await oneSwitch(async () => {
    if (!(await takeOver(venue))) return false;
    closeQuestions();
    await changeScreen(() => nav.reset('IntroIndexUnEntryPage', introParams(venue)));
    return true;
  });
  return Boolean(isThere);
}

export const listedVenue = (id: number) =>
  rootStore.stadium.list.data.find((venue) => Number(venue.id) === id);

/**
 * Whoever opens a record of another venue is at that venue. Every way to a record that may belong to another one
 * passes here first: `if (await atVenue(message.stadium_id)) open()`. A record that names none is of the current one.
 */
export async function atVenue(venueId?: number | string): Promise<boolean> {
  const id = Number(venueId) || 0;
  const { init, stadium } = rootStore;
  if (!id) return true;
  if (id === Number(currentScope().venue)) {
    stadium.stay();
    return true;
  }
  // The record may be the first that is heard of the venue.
  if (!listedVenue(id)) await forUser(init.fetchStadium());
  const venue = listedVenue(id);
  if (!venue) toastInfo('无场馆信息');
  // Nobody works at a venue that players don't find yet: its pages name it themselves.
  if (!venue || !(isApproved(venue) || isListed(venue))) return Boolean(venue);
  if (!(await (isApproved(venue) ? switchTo : switchToListed)(venue))) return false;
  toastInfo(`已切换到“${venue.name}”`, 3);
  return true;
}

/** What is typed above the home of an application stays: that home leads on by itself once it shows again. */
export function leadsOnLater(): boolean {
  const { nav } = rootStore;
  const home = 'IntroIndexUnEntryPage';
  return hasOpenEdits() && nav.containRouter(home) && !nav.isTopRouter(home);
}

/**
 * Makes a venue current for screens that lie over the home of another one, as the operation system of a venue that
 * still applies. Answers whether it is, and the manager still there.
 */
export async function takeOver(venue: VenueRecord): Promise<boolean> {
  const { homeTab, nav, stadium } = rootStore;
  const former = stadium.info;
  if (Number(former.id) === Number(venue.id)) return true;
  const from = nav.topRoute?.key;
  const isCurrent = await quietly(stadium.fetchWith('takeOver', () => makeCurrent(venue)));
  if (nav.topRoute?.key === from) return Boolean(isCurrent);
  // The home may show by now.
  if (nav.state) homeTab.keepVenue(undefined, nav.state);
  // Or a screen beneath, where he works on at the former venue.
  if (isCurrent && !nav.isTopRouter('HomeTab')) stadium.returnTo(former);
  return false;
}

/** At the venue where a screen was open before. One without robots has screens over the home of another. */
export async function backAt(venueId: string): Promise<boolean> {
  if (!listedVenue(Number(venueId))) await forUser(rootStore.init.fetchStadium());
  const venue = listedVenue(Number(venueId));
  return venue && !isApproved(venue) ? takeOver(venue) : atVenue(venueId);
}

/** The home shows again, and its own venue with it. */
export function returnTo(venue: VenueRecord) {
  if (rootStore.stadium.returnTo(venue)) showHome(false);
}

/** Leads on from the pages of an application that has been approved: once, though several hear of it. */
export function openHome(venue: VenueRecord) {
  const { nav, stadium } = rootStore;
  const open = async () => {
    if (await makeCurrent(venue)) nav.reset('HomeTab');
  };
  return quietly(stadium.fetchWith('openHome', open));
}
