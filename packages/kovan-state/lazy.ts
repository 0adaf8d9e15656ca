import { type ComponentType, createElement, useEffect, useState } from 'react';

/** Brings the module whose default is the view. */
export type Fetch = () => Promise<{ default: ComponentType<any> }>;

/** A screen that is a bundle of its own. */
export type LazyScreen = ComponentType<any> & {
  /** Fetches it before it is shown; then it shows at once. */
  load(): Promise<unknown>;
};

/**
 * For React's own `lazy`, which keeps the place of whatever comes late empty for a third of a second more. A
 * bundle that can't be loaded fails the screen; the next attempt asks for it again. `Waiting` shows meanwhile.
 */
export function lazy(fetch: Fetch, Waiting?: ComponentType): LazyScreen {
  let Screen: ComponentType<any> | undefined;
  const load = async () => {
    Screen ??= (await fetch()).default;
    return Screen;
  };

  function Lazy(props: object) {
    const [Shown, show] = useState(() => Screen);
    useEffect(() => {
      if (Shown) return;
      const fail = (cause: unknown) =>
        show(() => {
          throw cause;
        });
      load().then((loaded) => show(() => loaded), fail);
    }, [Shown]);
    if (Shown) return createElement(Shown, props);
    return Waiting ? createElement(Waiting) : null;
  }
  return Object.assign(Lazy, { load });
}
