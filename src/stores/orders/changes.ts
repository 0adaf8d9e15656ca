import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { throttled } from '../core/throttled';
import { reloadHome } from '../home/reloadHome';
import { afterMemberChange, afterRemoteMemberChange } from '../members/changes';

/** Emitted when orders have changed. All open lists of orders reload, and so does an open order. */
export const orderEvent = 'onOrdersChanged';
/**
 * Emitted after orders were changed on this device, for pages with totals that are calculated from orders.
 */
export const orderFigureEvent = 'onOrderFiguresChanged';
/**
 * Emitted when players or colleagues may have changed orders, but not after a change on this device: for
 * lists that already reload by themselves in that case.
 */
export const remoteOrderEvent = 'onOrderNews';

/**
 * Reloads everything that shows orders, after orders were added, changed or cancelled. Also reloads members,
 * because their cards may have been charged or refunded. If only one order has changed, pass its `id`, so
 * that lists reload only that row.
 */
export function afterOrderChange(id?: number) {
  // Discard the loaded statement: it is out of date, so its amount must not be transferred. The statement
  // page loads it again.
  rootStore.canSettlement.reset();
  eventBus.emit(orderEvent, id);
  eventBus.emit(orderFigureEvent);
  afterMemberChange();
}

/**
 * Reloads orders and members after a member's or player's name or phone number has changed, or after someone
 * has ceased to be a member. Orders show the name and number, too.
 */
export function afterRename() {
  eventBus.emit(orderEvent);
  afterMemberChange();
}

/**
 * Reloads data after a player or another member of staff has booked, paid or cancelled. Leaves out pages on
 * which a reload could disturb the manager, for example while confirming a transfer or selecting members.
 */
export const afterRemoteOrderChange = throttled(() => {
  eventBus.emit(orderEvent);
  eventBus.emit(remoteOrderEvent);
  afterRemoteMemberChange();
  reloadHome();
});
