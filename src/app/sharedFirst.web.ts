declare global {
  /** The bundler's own: it loads a path once, and again after a failure. */
  var __loadBundleAsync: ((path: string) => Promise<void>) | undefined;
}

function fetchAhead(path: string) {
  const link = { rel: 'preload', as: 'script', href: path };
  document.head.append(Object.assign(document.createElement('link'), link));
}

/**
 * What the parts of the app share is a bundle of its own, which the page names. It is fetched as soon as the first
 * bundle has come, and not beside it: the sign-in screen does without.
 */
const shared = globalThis.document?.body.dataset.shared;
if (shared) fetchAhead(shared);

/** No part can run without it. As with requests, one that a weak line drops is asked for again before it fails. */
export function loadSharedFirst() {
  const loadOnce = globalThis.__loadBundleAsync;
  if (!loadOnce || !shared) return;
  const load = (path: string) => loadOnce(path).catch(() => loadOnce(path));
  let isThere = false;
  globalThis.__loadBundleAsync = async (path) => {
    if (!isThere) fetchAhead(path);
    await load(shared);
    isThere = true;
    await load(path);
  };
}
