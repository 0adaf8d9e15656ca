import { native } from '../native';
import type { BackgroundTimer } from './types';

export type * from './types';

const NAME = 'KovanTimers';

/**
 * Timers that keep running while another view, such as the camera view, covers the app. Android stops
 * ordinary timers in that case.
 */
export const backgroundTimer: BackgroundTimer = {
  after(ms, run) {
    if (!native.has(NAME)) {
      const timer = setTimeout(run, ms);
      return () => clearTimeout(timer);
    }
    const timers = native.get(NAME, '后台计时');
    const id = ++count;
    const stop = native.listen(NAME, 'KovanTimer', (ended) => {
      if (Number(ended) !== id) return;
      stop();
      run();
    });
    timers.start(id, ms);
    return () => {
      stop();
      timers.stop(id);
    };
  },
};

let count = 0;
