import { useEffect, useRef } from 'react';

/** Gives the `onChange` of a search field: `search` hears of the text once typing has rested for 300 ms. */
export function useTypingPause(search: (text: string) => unknown) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (text: string) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => search(text), 300);
  };
}
