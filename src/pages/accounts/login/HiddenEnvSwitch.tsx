import { Positioned } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { tripleClick } from 'kovan-util/tools';
import { useMemo } from 'react';

/**
 * Two invisible corners of the sign-in screen: three taps on the left one, then three on the right one. What can be
 * pressed lies over them.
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
