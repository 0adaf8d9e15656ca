import { eventBus } from 'kovan-util/eventBus';
import { useEffect } from 'react';
import { reloadHome } from '../home/reloadHome';

const listEvent = 'onRefreshVipList';
/**
 * Emitted when a member's record, cards or money may have changed. Lists of a member's transactions listen
 * for it with `useReloadOn`.
 */
export const memberEvent = 'onRefreshVipInfo';

/**
 * Reloads the member lists after members have been added or deleted. Also reloads the home screen, which
 * shows the number of members.
 */
export function afterListChange() {
  eventBus.emit(listEvent);
  reloadHome();
}

/**
 * Reloads all open pages about members after a member's record, cards or money have changed. Reloading only
 * the previous screen would leave the screens beneath it out of date.
 */
export function afterMemberChange() {
  afterListChange();
  eventBus.emit(memberEvent);
}

/**
 * Reloads the pages about one member or one card. Call this when a player may have bought a card or paid with
 * one. Doesn't reload the member lists, because the manager may be selecting members there.
 */
export const afterRemoteMemberChange = () => eventBus.emit(memberEvent);

/** Runs `reload` when members were added or deleted, or when a member has changed. For lists of people. */
export const useListChanges = (reload: () => void) =>
  useEffect(() => eventBus.on(listEvent, reload), [reload]);

/**
 * Runs `reload` when a member's record, cards or money may have changed. For pages about one member or one
 * card.
 */
export const useMemberChanges = (reload: () => void) =>
  useEffect(() => eventBus.on(memberEvent, reload), [reload]);
