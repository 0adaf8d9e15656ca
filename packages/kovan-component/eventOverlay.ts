import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useState } from 'react';

const tokensByName = new Map<string, object[]>();

/**
 * Calls `open` when the event `name` is emitted, and `close` when `name` with the suffix ".close" or ".hide"
 * is emitted. If several listeners share a name, only the latest one opens. Returns a function that removes
 * the listener.
 */
export function listenOverlay(name: string, open: (...values: any[]) => void, close: () => void) {
  const token = {};
  const getTokens = () => tokensByName.get(name) ?? [];
  tokensByName.set(name, [...getTokens(), token]);
  const ends = [
    eventBus.on(name, (...values) => {
      if (getTokens().at(-1) === token) open(...values);
    }),
    eventBus.on(`${name}.close`, close),
    eventBus.on(`${name}.hide`, close),
  ];
  return () => {
    for (const end of ends) end();
    tokensByName.set(
      name,
      getTokens().filter((other) => other !== token),
    );
  };
}

/**
 * Returns the state of an overlay that opens when the event `name` is emitted. `values` are the event's
 * arguments. They are kept while the overlay closes.
 */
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
