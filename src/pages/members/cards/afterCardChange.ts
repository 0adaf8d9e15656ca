import { eventBus } from 'kovan-util/eventBus';
import { useEffect } from 'react';
import { refreshMembersEvent } from '@/stores/members/pageRefs';

/** The pages below still show the card and the balance as they were: all of them, not only the opener. */
export function afterCardChange(onRefresh?: () => unknown) {
  eventBus.emit(refreshMembersEvent);
  onRefresh?.();
}

export const useCardChanges = (reload: () => void) =>
  useEffect(() => eventBus.on(refreshMembersEvent, reload), [reload]);
