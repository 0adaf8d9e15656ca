import { Failure, markHandled } from './failure';

/**
 * Passes on the outcome of a request if `getState()` still returns the same value as at the start, for
 * example the same venue, day or search text. Otherwise rejects with a `stale` failure, which has no message
 * to show.
 */
export function ifUnchanged<T>(getState: () => unknown, request: Promise<T>): Promise<T> {
  const initialState = JSON.stringify(getState());
  const check = () => {
    if (JSON.stringify(getState()) !== initialState) throw new Failure('', { stale: true });
  };
  return markHandled(
    request.then(
      (value) => {
        check();
        return value;
      },
      (cause) => {
        check();
        throw Failure.from(cause);
      },
    ),
  );
}
