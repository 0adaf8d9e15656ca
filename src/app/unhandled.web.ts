import { Failure } from 'kovan-util/failure';

/**
 * Reports uncaught errors and unhandled rejections to `report`. Ignores every `Failure`, as the user has
 * already seen it.
 */
export function reportUnhandled(report: (cause: unknown) => void): () => void {
  const stop = new AbortController();
  const handleRejection = (event: PromiseRejectionEvent) => {
    if (event.reason instanceof Failure) event.preventDefault();
    else report(event.reason);
  };
  window.addEventListener('unhandledrejection', handleRejection, stop);
  window.addEventListener('error', ({ error }) => error && report(error), stop);
  return () => stop.abort();
}
