import { eventBus } from 'kovan-util/eventBus';
import { memberPageRefs, refreshMembersEvent } from '@/stores/members/pageRefs';

/** The pages below still show the card and the balance as they were. */
export function afterCardChange(onRefresh: () => unknown = memberPageRefs.refreshInfo) {
  eventBus.emit(refreshMembersEvent);
  onRefresh();
}
