import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useEffect, useRef } from 'react';

/** Runs once the screen that opened this one shows again, by whichever way back the user took. */
export function useReturn(navigation: Navigator, route: { key?: string }, run?: () => void) {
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
