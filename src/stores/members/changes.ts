import { eventBus } from 'kovan-util/eventBus';
import { useEffect } from 'react';
import { reloadHome } from '../home/reloadHome';

const listEvent = 'onRefreshVipList';
/** For `useReloadOn` of what has happened to somebody's money. */
export const memberEvent = 'onRefreshVipInfo';

/** Members were added or deleted. The home counts them. */
export function afterListChange() {
  eventBus.emit(listEvent);
  reloadHome();
}

/** A member's record, cards or money have changed. All pages below still show them as they were, not only the opener. */
export function afterMemberChange() {
  afterListChange();
  eventBus.emit(memberEvent);
}

/** A player may have paid with a card, or bought one. Lists don't hear it: members may be ticked there. */
export const afterMemberNews = () => eventBus.emit(memberEvent);

/** For a list of people: it hears of both kinds of change. */
export const useListChanges = (reload: () => void) =>
  useEffect(() => eventBus.on(listEvent, reload), [reload]);

/** For a page about one member or one card. */
export const useMemberChanges = (reload: () => void) =>
  useEffect(() => eventBus.on(memberEvent, reload), [reload]);
