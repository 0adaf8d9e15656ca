import { eventBus } from 'kovan-util/eventBus';

export const indexEvent = 'MessageIndexPageRefresh';
export const listEvent = 'MessageListPageRefresh';

/** Reloads the open list of notices, if there is one. */
export const refreshDetailList = () => eventBus.emit(listEvent);
