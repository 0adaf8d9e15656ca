import { Failure } from 'kovan-util/failure';

/** Failures that nobody waits for have been shown already; anything else is reported. */
export function ignoreFailures(report: (cause: unknown) => void): () => void {
  const listener = (event: PromiseRejectionEvent) => {
    if (event.reason instanceof Failure) event.preventDefault();
    else report(event.reason);
  };
  window.addEventListener('unhandledrejection', listener);
  return () => window.removeEventListener('unhandledrejection', listener);
}
