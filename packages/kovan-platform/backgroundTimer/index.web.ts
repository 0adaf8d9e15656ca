import type { BackgroundTimer } from './types';

export type * from './types';

export const backgroundTimer: BackgroundTimer = {
  after(ms, run) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
};
