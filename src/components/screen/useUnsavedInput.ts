import { useEffect, useRef } from 'react';
import { unsavedChecks } from '@/stores/unsavedChecks';

/**
 * While `isChanged()` is true, a switch to another venue asks for confirmation before it closes this screen.
 */
export function useUnsavedInput(isChanged: () => boolean) {
  const latest = useRef(isChanged);
  latest.current = isChanged;
  useEffect(() => {
    const hasChanges = () => latest.current();
    unsavedChecks.add(hasChanges);
    return () => void unsavedChecks.delete(hasChanges);
  }, []);
}
