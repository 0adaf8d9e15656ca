import { Contained } from 'kovan-component/Contained';
import { Overlay } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { networkBusyText } from 'kovan-util/apiResult';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { OverlayEntry } from './overlays';

const retryTime = 3000;

/** Mounts an overlay as soon as it is needed. */
export const MountedOverlay = observer(({ view: View, on, when = () => true, cancel }: OverlayEntry) => {
  const load = 'load' in View ? View.load : undefined;
  const [hasView, setHasView] = useState(!load);
  const [values, setValues] = useState<unknown[]>();
  // Stores that an overlay watches may still be on their way.
  const isNeeded = Boolean(on ? values : rootStore.boot.stage && when());
  const isMounted = isNeeded && hasView;

  useEffect(() => {
    if (on && !isMounted) return eventBus.on(on, (...latest) => setValues(latest));
  }, [on, isMounted]);

  useEffect(() => {
    if (!isNeeded || hasView) return;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const fetch = async (isFirst: boolean) => {
      try {
        await load?.();
        setHasView(true);
      } catch {
        // Whoever has left hears nothing of it.
        if (isOver) return;
        if (isFirst) toastInfo(networkBusyText);
        // The next event asks again; a store that wants its overlay goes on wanting it.
        if (on) setValues(undefined);
        else timer = setTimeout(fetch, retryTime, false);
      }
    };
    fetch(true);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [on, load, isNeeded, hasView]);

  if (!isMounted) {
    if (!isNeeded || !cancel) return null;
    // Until it is there, this is cancelled in its place.
    const leave = () => {
      setValues(undefined);
      cancel(...(values ?? []));
    };
    return <Overlay onLeave={leave}>{null}</Overlay>;
  }
  return (
    <Contained>
      <View />
      {on && values && <Emit name={on} values={values} />}
    </Contained>
  );
});

/** Tells the event again; its neighbour, mounted before it, listens now. */
function Emit({ name, values }: { name: string; values: unknown[] }) {
  useEffect(() => eventBus.emit(name, ...values), [name, values]);
  return null;
}
