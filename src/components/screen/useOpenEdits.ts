import { useEffect, useRef } from 'react';
import { openEdits } from '@/stores/openEdits';

/** Has the app ask before it closes this screen for another venue while `isChanged()`. */
export function useOpenEdits(isChanged: () => boolean) {
  const latest = useRef(isChanged);
  latest.current = isChanged;
  useEffect(() => {
    const ask = () => latest.current();
    openEdits.add(ask);
    return () => void openEdits.delete(ask);
  }, []);
}
