import { createAtom } from 'mobx';
import { unreachable } from './apiResult';

/** Something large that is loaded when it is first asked for. A failed load is tried again with the next call. */
export function late<Part>(fetch: () => Promise<Part>) {
  const arrival = createAtom('late');
  let part: Part | undefined;
  let loading: Promise<Part> | undefined;

  function load(): Promise<Part> {
    loading ??= fetch().then(
      (loaded) => {
        part = loaded;
        arrival.reportChanged();
        return loaded;
      },
      () => {
        loading = undefined;
        throw unreachable();
      },
    );
    return loading;
  }

  /**
   * For texts that can do without it at first: nothing until it is there, then observers draw again. Without a
   * network they stay as they are until the next drawing asks again.
   */
  function ifLoaded(): Part | undefined {
    arrival.reportObserved();
    if (!part) load().catch(() => {});
    return part;
  }

  return { load, ifLoaded };
}
