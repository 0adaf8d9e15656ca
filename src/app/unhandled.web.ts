import { Failure } from 'kovan-util/failure';

/** Failures that nobody waits for have been shown already; anything else is reported. */
export function ignoreFailures(report: (cause: unknown) => void): () => void {
  const stop = new AbortController();
  const hear = (event: PromiseRejectionEvent) => {
    if (event.reason instanceof Failure) event.preventDefault();
    else report(event.reason);
  };
  window.addEventListener('unhandledrejection', hear, stop);
  window.addEventListener('error', ({ error }) => error && report(error), stop);
  return () => stop.abort();
}
