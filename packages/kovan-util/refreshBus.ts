import { eventBus } from './eventBus';

const timers = new Map<string, ReturnType<typeof setInterval>>();

/**
 * Calls functions periodically, with one timer for each period. A function runs once per period, no matter
 * how often it was added.
 */
export const refreshBus = {
  on(run: () => void, period = 300000) {
    const name = `per_min_refresh_${period}`;
    eventBus.off(name, run);
    eventBus.on(name, run);
    if (!timers.has(name))
      timers.set(
        name,
        setInterval(() => eventBus.emit(name), period),
      );
  },

  offAll() {
    for (const [name, timer] of timers) {
      clearInterval(timer);
      eventBus.removeAll(name);
    }
    timers.clear();
  },
};
