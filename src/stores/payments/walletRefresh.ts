import { eventBus } from 'kovan-util/eventBus';

const name = 'refreshMyAccountPlatformBalance';

/** Notifies listeners that money has left the platform wallet. */
export const refreshMyAccountPlatformBalance = () => eventBus.emit(name);

/** Calls `listener` whenever money has left the platform wallet. Returns a function that unsubscribes it. */
export const addMyAccountPlatformBalance = (listener: () => void) => eventBus.on(name, listener);
