import { isLoaded, loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';

/** A hook that answers the family once its file is loaded; the file is read when a text first needs it. */
export function shippedFont(family: string, file: number, _display?: FontDisplay) {
  let loading: Promise<void> | undefined;
  return () => {
    const [ready, setReady] = useState(() => isLoaded(family));
    useEffect(() => {
      if (ready) return;
      loading ??= loadAsync(family, file);
      loading.then(
        () => setReady(true),
        () => {
          loading = undefined;
        },
      );
    }, [ready]);
    return ready ? family : undefined;
  };
}
