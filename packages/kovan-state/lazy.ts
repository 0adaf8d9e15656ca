import { type ComponentType, createElement, useEffect, useState } from 'react';

/** Imports the module whose default export is the screen. */
export type ScreenImport = () => Promise<{ default: ComponentType<any> }>;

/** A screen in a bundle of its own. */
export type LazyScreen = ComponentType<any> & {
  /** Loads the bundle in advance, so that the screen shows at once. */
  load(): Promise<unknown>;
};

/**
 * Like React's `lazy`, but shows the screen as soon as its bundle has loaded: React would leave it blank for
 * another third of a second. Shows `Placeholder` while the bundle loads. If that fails, the screen throws,
 * and the next attempt loads the bundle again.
 */
export function lazy(importScreen: ScreenImport, Placeholder?: ComponentType): LazyScreen {
  let Screen: ComponentType<any> | undefined;
  const load = async () => {
    Screen ??= (await importScreen()).default;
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
    return Placeholder ? createElement(Placeholder) : null;
  }
  return Object.assign(Lazy, { load });
}
