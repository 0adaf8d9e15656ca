import { Failure } from 'kovan-util/failure';

interface Engine {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled(id: number, cause: unknown): void;
  }): void;
}

/** Failures that nobody waits for have been shown already; anything else is reported. */
export function ignoreFailures(report: (cause: unknown) => void): () => void {
  const engine = (globalThis as { HermesInternal?: Engine }).HermesInternal;
  engine?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled(_, cause) {
      if (!(cause instanceof Failure)) report(cause);
    },
  });
  return () => {};
}
