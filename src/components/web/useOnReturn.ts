import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useEffect, useRef } from 'react';

/** Calls `run` once the screen that opened this one is visible again, however the user went back. */
export function useOnReturn(navigation: Navigator, route: { key?: string }, run?: () => void) {
  const latest = useRef(run);
  useEffect(() => {
    latest.current = run;
  });
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        const keys = navigation.getState().routes.map(({ key }) => key);
        const opener = keys[keys.indexOf(route.key ?? '') - 1];
        setTimeout(() => {
          if (opener && rootStore.nav.getTopStack?.key === opener) latest.current?.();
        }, 50);
      }),
    [navigation, route.key],
  );
}
