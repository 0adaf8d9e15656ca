import { ErrorBoundary } from 'kovan-component/ErrorBoundary';
import { Overlay } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { networkBusyText } from 'kovan-util/apiResult';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { OverlayEntry } from './overlays';

const retryTime = 3000;

/** Loads and mounts an overlay as soon as it is needed. */
export const MountedOverlay = observer(({ view: View, on, when = () => true, cancel }: OverlayEntry) => {
  const load = 'load' in View ? View.load : undefined;
  const [hasView, setHasView] = useState(!load);
  const [values, setValues] = useState<unknown[]>();
  // Before `boot.stage` is set, the stores that `when` reads may not exist yet.
  const isNeeded = Boolean(on ? values : rootStore.boot.stage && when());
  const isMounted = isNeeded && hasView;

  useEffect(() => {
    if (on && !isMounted) return eventBus.on(on, (...latest) => setValues(latest));
  }, [on, isMounted]);

  useEffect(() => {
    if (!isNeeded || hasView) return;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const loadView = async (isFirst: boolean) => {
      try {
        await load?.();
        setHasView(true);
      } catch {
        // If the overlay is no longer needed, don't report the failure.
        if (isOver) return;
        if (isFirst) toastInfo(networkBusyText);
        // An overlay with `on` loads again on the next event. One with `when` is still needed, so try again
        // after a delay.
        if (on) setValues(undefined);
        else timer = setTimeout(loadView, retryTime, false);
      }
    };
    loadView(true);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [on, load, isNeeded, hasView]);

  if (!isMounted) {
    if (!isNeeded || !cancel) return null;
    // Show an empty overlay until the view has loaded, so that leaving the screen calls `cancel`.
    const leave = () => {
      setValues(undefined);
      cancel(...(values ?? []));
    };
    return <Overlay onLeave={leave}>{null}</Overlay>;
  }
  return (
    <ErrorBoundary>
      <View />
      {on && values && <ReplayEvent name={on} values={values} />}
    </ErrorBoundary>
  );
});

/**
 * Emits the event again for the view, which wasn't mounted yet when the event was first emitted. Has to be
 * rendered after the view, so that the view is already listening.
 */
function ReplayEvent({ name, values }: { name: string; values: unknown[] }) {
  useEffect(() => eventBus.emit(name, ...values), [name, values]);
  return null;
}
