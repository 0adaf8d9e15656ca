import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useState } from 'react';

const mounted = new Map<string, object[]>();

/**
 * Opens on an event's name and closes on that name with ".close" or ".hide". Of several that wait for one
 * name, the one that came last opens. Answers a function that ends it.
 */
export function listenOverlay(name: string, open: (...values: any[]) => void, close: () => void) {
  const own = {};
  const waiting = () => mounted.get(name) ?? [];
  mounted.set(name, [...waiting(), own]);
  const ends = [
    eventBus.on(name, (...values) => {
      if (waiting().at(-1) === own) open(...values);
    }),
    eventBus.on(`${name}.close`, close),
    eventBus.on(`${name}.hide`, close),
  ];
  return () => {
    for (const end of ends) end();
    mounted.set(
      name,
      waiting().filter((other) => other !== own),
    );
  };
}

/** `values` are those of the last opening; they stay while it closes. */
export function useEventOverlay<Values extends unknown[]>(name: string) {
  const [state, setState] = useState({ visible: false, values: [] as unknown[] as Partial<Values> });
  useEffect(
    () =>
      listenOverlay(
        name,
        (...values) => setState({ visible: true, values: values as Partial<Values> }),
        () => setState(({ values }) => ({ visible: false, values })),
      ),
    [name],
  );
  return { ...state, close: () => eventBus.emit(`${name}.close`) };
}
