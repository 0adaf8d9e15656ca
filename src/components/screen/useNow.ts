import { device } from 'kovan-platform/device';
import { type Dayjs, now } from 'kovan-util/clock';
import { useEffect, useReducer, useRef } from 'react';

/**
 * Returns the current time, and re-renders at the start of every minute: a screen may stay open at the
 * venue's front desk for hours.
 */
export function useNow(): Dayjs {
  const [, tick] = useReducer((count) => count + 1, 0);
  useEffect(() => {
    const timer = setTimeout(tick, 60_000 - (now().valueOf() % 60_000));
    return () => clearTimeout(timer);
  });
  // Update when the app returns to the foreground: timers stop while the phone sleeps.
  useEffect(() => device.onForeground(tick), []);
  return now();
}

/**
 * Calls `onTick` on every render and at the start of every minute. This is a component and not a hook, so
 * that the screen itself doesn't re-render.
 */
export function EveryMinute({ onTick }: { onTick: () => unknown }) {
  useNow();
  useEffect(() => void onTick());
  return null;
}

const halfHourMs = 30 * 60_000;

/**
 * Calls `onTick` at the start of every half hour, such as 8:00 and 8:30. That is when orders begin and end,
 * and when their courts can be opened.
 */
export function EveryHalfHour({ onTick }: { onTick: () => unknown }) {
  const halfHourIndex = Math.floor(useNow().valueOf() / halfHourMs);
  const previous = useRef(halfHourIndex);
  useEffect(() => {
    if (previous.current === halfHourIndex) return;
    previous.current = halfHourIndex;
    onTick();
  });
  return null;
}
