import { eventBus } from 'kovan-util/eventBus';

const name = 'refreshMyAccountPlatformBalance';

/**
 * Notifies listeners that money may have been transferred to WeChat, from the wallet or the venue's account.
 */
export const refreshMyAccountPlatformBalance = () => eventBus.emit(name);

/**
 * Calls `listener` whenever money may have been transferred to WeChat, from the wallet or the venue's
 * account. Returns a function that unsubscribes it.
 */
export const addMyAccountPlatformBalance = (listener: () => void) => eventBus.on(name, listener);
