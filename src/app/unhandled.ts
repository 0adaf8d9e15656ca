import { Failure } from 'kovan-util/failure';
import { isStarting } from './links';

interface Engine {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled(id: number, cause: unknown): void;
  }): void;
}

/** Failures that nobody waits for have been shown already; anything else is reported. */
export function ignoreFailures(report: (cause: unknown) => void): () => void {
  const tell = (cause: unknown) => cause instanceof Failure || report(cause);
  const engine = (globalThis as { HermesInternal?: Engine }).HermesInternal;
  engine?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_, cause) => tell(cause) });

  // Over an error in a tap or a timer React Native ends the app, where a browser goes on. One that lets nobody in has to
  // be seen; what can't be drawn doesn't come by here, and always ends it.
  const handle = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((cause, isFatal) => {
    tell(cause);
    handle(cause, isFatal && (__DEV__ || isStarting()));
  });
  return () => ErrorUtils.setGlobalHandler(handle);
}
