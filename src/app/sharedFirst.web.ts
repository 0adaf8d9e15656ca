declare global {
  /** Provided by the bundler. Loads each path once, but tries again after a failure. */
  var __loadBundleAsync: ((path: string) => Promise<void>) | undefined;
}

function preload(path: string) {
  const link = { rel: 'preload', as: 'script', href: path };
  document.head.append(Object.assign(document.createElement('link'), link));
}

/**
 * URL of the shared bundle, which holds the code that the app's other bundles have in common. The page's HTML
 * contains this URL. The bundle is preloaded after the first one rather than with it, as the sign-in screen
 * doesn't need it.
 */
const sharedUrl = globalThis.document?.body.dataset.shared;
if (sharedUrl) preload(sharedUrl);

/**
 * Makes the bundler load the shared bundle before all later ones, because none of them can run without it. If
 * a bundle fails to load, it is requested once more, in case the connection is weak.
 */
export function loadSharedBundleFirst() {
  const loadBundle = globalThis.__loadBundleAsync;
  if (!loadBundle || !sharedUrl) return;
  const load = (path: string) => loadBundle(path).catch(() => loadBundle(path));
  let isSharedLoaded = false;
  globalThis.__loadBundleAsync = async (path) => {
    if (!isSharedLoaded) preload(path);
    await load(sharedUrl);
    isSharedLoaded = true;
    await load(path);
  };
}
