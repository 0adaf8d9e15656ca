import { createAtom } from 'mobx';
import { unreachableFailure } from './apiResult';

/**
 * Returns functions that load something large when it is first needed. After a failure, the next call tries
 * again.
 */
export function lazyImport<Part>(importModule: () => Promise<Part>) {
  const loadedAtom = createAtom('late');
  let part: Part | undefined;
  let loading: Promise<Part> | undefined;

  function load(): Promise<Part> {
    loading ??= importModule().then(
      (loaded) => {
        part = loaded;
        loadedAtom.reportChanged();
        return loaded;
      },
      () => {
        loading = undefined;
        throw unreachableFailure();
      },
    );
    return loading;
  }

  /**
   * Returns what `importModule` resolved to, or `undefined` until it has loaded. Starts loading it if
   * necessary, and makes observers run again once it has loaded. Use this for text that can be shown without
   * it: if loading fails, the text stays as it is, and the next render tries again.
   */
  function ifLoaded(): Part | undefined {
    loadedAtom.reportObserved();
    if (!part) load().catch(() => {});
    return part;
  }

  return { load, ifLoaded };
}
