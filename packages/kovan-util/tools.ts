import { device } from 'kovan-platform/device';

/** Reads JSON text from the server or the storage; what is a record or list already stays itself. */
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

/** A tap handler for hidden functions: exactly three quick taps run the action. */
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

/** One timer for all inputs: two of them must not fight for the focus. */
export function setFocusTimeout(action: () => void, ms: number) {
  clearFocusTimeout();
  focusTimer = setTimeout(action, ms);
}

let lastPress: ReturnType<typeof setTimeout> | undefined;

/** The back key on a first screen: `run` says that a second press leaves the app, which only Android does. */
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
