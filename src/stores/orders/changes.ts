import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { afterMemberChange } from '../members/changes';

/** All open lists of orders hear it, and all figures that come of orders. */
export const orderEvent = 'onOrdersChanged';

/** Orders were added, changed or cancelled, and a member's card may have paid or got its money back. */
export function afterOrderChange() {
  // Nobody transfers what the statement was before: its page reads it again.
  rootStore.canSettlement.reset();
  eventBus.emit(orderEvent);
  afterMemberChange();
}
