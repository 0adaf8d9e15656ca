import { useEffect, useRef } from 'react';

/**
 * Returns the `onChange` of a search field. It calls `search` once the user has stopped typing for 300 ms.
 */
export function useDebouncedSearch(search: (text: string) => unknown) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (text: string) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => search(text), 300);
  };
}
