import { Positioned } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { tripleClick } from 'kovan-util/tools';
import { useMemo } from 'react';

/**
 * A hidden way to open the dialog for choosing the server environment: three taps in the top left corner of
 * the sign-in screen, then three in the top right one. Both areas are invisible, and behind everything else
 * that can be tapped.
 */
export function HiddenEnvSwitch() {
  const [left, right] = useMemo(() => {
    let armed = false;
    return [
      tripleClick(() => {
        armed = true;
      }),
      tripleClick(() => {
        if (armed) rootStore.env.switchVisible = true;
        armed = false;
      }),
    ];
  }, []);
  const corner = { width: 200, height: 200, accessible: false, focusable: false };
  return (
    <>
      <Positioned {...corner} style={{ top: 0, left: 0 }} onPress={left} />
      <Positioned {...corner} style={{ top: 0, right: 0 }} onPress={right} />
    </>
  );
}
