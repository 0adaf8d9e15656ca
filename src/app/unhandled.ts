import { Failure } from 'kovan-util/failure';
import { isStarting } from './links';

interface Engine {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled(id: number, cause: unknown): void;
  }): void;
}

/**
 * Reports uncaught errors and unhandled rejections to `report`. Ignores every `Failure`, as the user has
 * already seen it.
 */
export function reportUnhandled(report: (cause: unknown) => void): () => void {
  const reportUnlessFailure = (cause: unknown) => cause instanceof Failure || report(cause);
  const engine = (globalThis as { HermesInternal?: Engine }).HermesInternal;
  engine?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, cause) => reportUnlessFailure(cause),
  });

  // After an uncaught error in a tap handler or a timer, React Native terminates the app, whereas a browser
  // carries on. Treat such an error as fatal only in development and at startup, where it may keep the user
  // out and has to be noticed. Errors while rendering don't pass through here: they terminate the app unless
  // an error boundary catches them.
  const defaultHandler = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((cause, isFatal) => {
    reportUnlessFailure(cause);
    defaultHandler(cause, isFatal && (__DEV__ || isStarting()));
  });
  return () => ErrorUtils.setGlobalHandler(defaultHandler);
}
