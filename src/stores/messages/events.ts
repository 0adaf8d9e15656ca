import { eventBus } from 'kovan-util/eventBus';

export const indexEvent = 'MessageIndexPageRefresh';
export const listEvent = 'MessageListPageRefresh';

/** Reloads the notices of the category that is open, if one is. */
export const refreshDetailList = () => eventBus.emit(listEvent);
