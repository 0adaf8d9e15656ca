import { eventBus } from 'kovan-util/eventBus';

const name = 'refreshMyAccountPlatformBalance';

/** Money has left the platform wallet. */
export const refreshMyAccountPlatformBalance = () => eventBus.emit(name);

/** Answers the function that takes the listener away. */
export const addMyAccountPlatformBalance = (listener: () => void) => eventBus.on(name, listener);
