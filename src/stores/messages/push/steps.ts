import { rootStore } from 'kovan-state/rootStore';
import { currentScope, forUser } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { eventBus } from 'kovan-util/eventBus';
import { timers } from '../../core/timers';
import { makeCurrent } from '../../venue/switchVenue';
import type { NotificationMessage } from './notification';

/** What a message does; `opened`: it was tapped. */
export type Action = (message: NotificationMessage, opened: boolean) => unknown;

export const count = () => void rootStore.message.addNewMessageWithSubType();

/** A tour would lie over what the message opens. */
export const closeIntro = () => timers.after(600, () => rootStore.guide?.closeIntro());

export const listedVenue = (id: number) =>
  rootStore.stadium.list.data.find((venue) => Number(venue.id) === id);

/** For a tapped message whose screen shows the current venue. Answers whether that one is; a failure is told. */
export async function switchTo(id: number): Promise<boolean> {
  const { alert, alertRepeat, alertOther, init, nav } = rootStore;
  if (id === Number(currentScope().venue)) return true;
  if (!listedVenue(id)) await forUser(init.fetchStadium());
  const venue = listedVenue(id);
  if (!venue) toastInfo('无场馆信息');
  if (!venue || !(await forUser(makeCurrent(venue)))) return false;
  // The screens and questions that are open belong to the former venue.
  eventBus.emit('ask.close');
  for (const store of [alert, alertRepeat, alertOther]) store.hide();
  nav.reset('HomeTab');
  return true;
}
