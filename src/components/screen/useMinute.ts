import { type Dayjs, now } from 'kovan-util/clock';
import { useEffect, useReducer } from 'react';

/** The time, drawn anew whenever a minute begins: a screen may lie open on the counter for hours. */
export function useMinute(): Dayjs {
  const [, tick] = useReducer((count) => count + 1, 0);
  useEffect(() => {
    const timer = setTimeout(tick, 60_000 - (now().valueOf() % 60_000));
    return () => clearTimeout(timer);
  });
  return now();
}

/** Calls `follow` whenever it is drawn and whenever a minute begins. It draws nothing, so the screen isn't drawn anew for it. */
export function EveryMinute({ follow }: { follow: () => unknown }) {
  useMinute();
  useEffect(() => void follow());
  return null;
}
