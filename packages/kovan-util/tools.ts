import { device } from 'kovan-platform/device';

/** Parses JSON from the server or from storage. Objects and arrays are returned as they are. */
export function toJson<T = any>(value: unknown, fallback: T = {} as T): T {
  if (!value) return fallback;
  if (typeof value === 'object') return value as T;
  try {
    return JSON.parse(String(value)) ?? fallback;
  } catch {
    return fallback;
  }
}

export const mapArray = <T>(list: T[] | null | undefined): T[] => (list?.length ? list : []);

export const delay = (ms = 300): Promise<true> => new Promise((done) => setTimeout(done, ms, true));

/** Returns a tap handler for hidden features: exactly three quick taps run `action`. */
export function tripleClick(action: () => void): () => void {
  let taps = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  return () => {
    taps += 1;
    clearTimeout(timer);
    timer = setTimeout(() => {
      const count = taps;
      taps = 0;
      if (count === 3) action();
    }, 300);
  };
}

let focusTimer: ReturnType<typeof setTimeout> | undefined;

export const clearFocusTimeout = () => clearTimeout(focusTimer);

/** Runs `action` after `ms`. All inputs share one timer, so that two of them can't compete for the focus. */
export function setFocusTimeout(action: () => void, ms: number) {
  clearFocusTimeout();
  focusTimer = setTimeout(action, ms);
}

let lastPress: ReturnType<typeof setTimeout> | undefined;

/**
 * Handles the back key on a start screen. On Android, a second press within `window` milliseconds exits the
 * app. Any other press calls `run`, which tells the user to press again.
 */
export function existApp(run: () => void, window = 2000): true {
  const isSecond = lastPress !== undefined;
  clearTimeout(lastPress);
  lastPress = undefined;
  if (isSecond && device.os === 'android') {
    device.exitApp();
    return true;
  }
  lastPress = setTimeout(() => {
    lastPress = undefined;
  }, window);
  run();
  return true;
}
