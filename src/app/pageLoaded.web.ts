/**
 * What the parts of the app share arrives after the first bundle, and no part may be asked for before it. Both
 * are deferred scripts of the page, which have all run when this event comes.
 */
export const pageLoaded: Promise<unknown> =
  typeof document === 'undefined' || document.readyState === 'complete'
    ? Promise.resolve()
    : new Promise((resolve) => {
        document.addEventListener('DOMContentLoaded', resolve, { once: true });
      });
