import { Failure, handled } from './failure';

/**
 * Passes the outcome of a request on only while its question still stands: `question` answers what was asked
 * for (a venue, a day, a search text). When that has changed meanwhile, the promise rejects silently.
 */
export function whileAsked<T>(question: () => unknown, answer: Promise<T>): Promise<T> {
  const asked = JSON.stringify(question());
  const check = () => {
    if (JSON.stringify(question()) !== asked) throw new Failure('', { stale: true });
  };
  return handled(
    answer.then(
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
