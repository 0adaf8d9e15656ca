import { isLoaded, loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';

/**
 * Returns a hook that loads the font when a component first uses it. The hook returns the font's family name,
 * or `undefined` until the font has loaded.
 */
export function createFontHook(family: string, file: number, _display?: FontDisplay) {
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
