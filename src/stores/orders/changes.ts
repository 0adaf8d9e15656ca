import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { gathered } from '../core/gathered';
import { reloadHome } from '../home/reloadHome';
import { afterMemberChange, afterMemberNews } from '../members/changes';

/** All open lists of orders hear it, and so does an open order. */
export const orderEvent = 'onOrdersChanged';
/** For pages whose figures come of orders. */
export const orderFigureEvent = 'onOrderFiguresChanged';
/** For lists that hear of their own changes already. */
export const newsEvent = 'onOrderNews';

/**
 * Orders were added, changed or cancelled, and a member's card may have paid or got its money back. Where it is one
 * order, its `id` spares the lists to read all others.
 */
export function afterOrderChange(id?: number) {
  // Nobody transfers what the statement was before: its page reads it again.
  rootStore.canSettlement.reset();
  eventBus.emit(orderEvent, id);
  eventBus.emit(orderFigureEvent);
  afterMemberChange();
}

/** A member or player has another name or number, which his orders bear too, or is no member any more. */
export function afterRename() {
  eventBus.emit(orderEvent);
  afterMemberChange();
}

/**
 * A player or a colleague has booked, paid or cancelled. Only what reads itself again in place hears it: the manager
 * may be confirming a transfer, or ticking members.
 */
export const afterOrderNews = gathered(() => {
  eventBus.emit(orderEvent);
  eventBus.emit(newsEvent);
  afterMemberNews();
  reloadHome();
});
