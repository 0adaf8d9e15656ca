import { device } from 'kovan-platform/device';
import { type Dayjs, now } from 'kovan-util/clock';
import { useEffect, useReducer, useRef } from 'react';

/** The time, drawn anew whenever a minute begins: a screen may lie open on the counter for hours. */
export function useMinute(): Dayjs {
  const [, tick] = useReducer((count) => count + 1, 0);
  useEffect(() => {
    const timer = setTimeout(tick, 60_000 - (now().valueOf() % 60_000));
    return () => clearTimeout(timer);
  });
  // A phone that sleeps stops the timer too.
  useEffect(() => device.onForeground(tick), []);
  return now();
}

/** Calls `follow` whenever it is drawn and whenever a minute begins. It draws nothing, so the screen isn't drawn anew for it. */
export function EveryMinute({ follow }: { follow: () => unknown }) {
  useMinute();
  useEffect(() => void follow());
  return null;
}

const halfHour = 30 * 60_000;

/** Calls it only when another half hour has begun: that is when orders begin, end and may be opened. */
export function EveryHalfHour({ follow }: { follow: () => unknown }) {
  const half = Math.floor(useMinute().valueOf() / halfHour);
  const known = useRef(half);
  useEffect(() => {
    if (known.current === half) return;
    known.current = half;
    follow();
  });
  return null;
}
