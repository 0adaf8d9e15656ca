import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useState } from 'react';
import type { OverlayEntry } from './overlays';

/** Mounts an overlay as soon as it is needed. */
export const MountedOverlay = observer(({ view: View, on, when = () => true }: OverlayEntry) => {
  const [values, setValues] = useState<unknown[]>();
  useEffect(() => (on ? eventBus.once(on, (...first) => setValues(first)) : undefined), [on]);
  // Stores that an overlay watches may still be on their way.
  if (on ? !values : !rootStore.boot.hasStores || !when()) return null;
  return (
    <Suspense fallback={null}>
      <View />
      {on && values && <Emit name={on} values={values} />}
    </Suspense>
  );
});

/** Tells the event again; its neighbour, mounted before it, listens now. */
function Emit({ name, values }: { name: string; values: unknown[] }) {
  useEffect(() => eventBus.emit(name, ...values), [name, values]);
  return null;
}
