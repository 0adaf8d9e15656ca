import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { afterMemberChange } from '../members/changes';

/** All open lists of orders hear it, and all figures that come of orders. */
export const orderEvent = 'onOrdersChanged';

/**
 * Orders were added, changed or cancelled, and a member's card may have paid or got its money back. Where it is one
 * order, its `id` spares the lists to read all others.
 */
export function afterOrderChange(id?: number) {
  // Nobody transfers what the statement was before: its page reads it again.
  rootStore.canSettlement.reset();
  eventBus.emit(orderEvent, id);
  afterMemberChange();
}
