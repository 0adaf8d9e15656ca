export const flagNames = [
  'isNotFound',
  'isNetWorkError',
  'isNetWorkTimeout',
  'isServerError',
  'isNotPermission',
  'isBadRequest',
  'isCommonError',
  /** The app was built without what this needs: no second try helps. */
  'isUnsupported',
] as const;

export type ResultFlags = { [flag in (typeof flagNames)[number]]?: boolean };

/** Thrown over an answer that nobody foresaw. What they say is for nobody's eyes, and no server has refused anything. */
const engineErrors = [TypeError, RangeError, ReferenceError, SyntaxError];

let onFault = (_: unknown) => {};
/** Hears of each fault in the code itself: the user is only told that something went wrong. */
export const setFaultHandler = (next: typeof onFault) => {
  onFault = next;
};

/** Whatever goes wrong in the app arrives as one of these. `message` is meant for the user and may be empty. */
export class Failure extends Error implements ResultFlags {
  isNotFound?: boolean;
  isNetWorkError?: boolean;
  isNetWorkTimeout?: boolean;
  isServerError?: boolean;
  isNotPermission?: boolean;
  isBadRequest?: boolean;
  isCommonError?: boolean;
  isUnsupported?: boolean;

  code: number | undefined;
  data: any;
  /** The action was already running; this call did nothing. */
  busy = false;
  /** The answer belongs to a former user or venue (or a superseded question) and was dropped. */
  stale = false;
  /** A change was done, but its sender had left the screen. */
  isDone = false;

  constructor(
    message = '',
    more: Partial<Pick<Failure, 'code' | 'data' | 'busy' | 'stale' | 'isDone'>> & ResultFlags = {},
  ) {
    super(message);
    this.name = 'Failure';
    Object.assign(this, more);
  }

  override toString() {
    return this.message;
  }

  /** A text becomes the message; a record or an error gives what it has; a `Failure` stays itself. */
  static from(cause: unknown): Failure {
    if (cause instanceof Failure) return cause;
    if (cause === null || cause === undefined) return new Failure();
    if (typeof cause !== 'object') return new Failure(String(cause));
    if (engineErrors.some((kind) => cause instanceof kind)) {
      onFault(cause);
      return new Failure('出错了，请稍后再试', { isNetWorkError: true });
    }
    const given = cause as Record<string, any>;
    const failure = new Failure(typeof given.message === 'string' ? given.message : '', {
      code: given.code,
      data: given.data,
      busy: given.busy === true,
      stale: given.stale === true,
    });
    for (const flag of flagNames) if (given[flag]) failure[flag] = true;
    return failure;
  }
}

/**
 * Marks a promise as handled, so that a caller who doesn't care about the outcome causes no unhandled
 * rejection. Whoever does care still gets it.
 */
export function handled<P extends Promise<unknown>>(promise: P): P {
  promise.catch(() => {});
  return promise;
}

/** For work that may be left undone: answers nothing when it fails, and nothing but a fault in the code is reported. */
export const quietly = <T>(work: T | Promise<T>): Promise<T | undefined> =>
  Promise.resolve(work).catch((cause) => void Failure.from(cause));

/** Waits for all of it. Fails with the first failure that counts: what another load has overtaken is none. */
export async function allOf(work: unknown[]): Promise<void> {
  const outcomes = await Promise.allSettled(work);
  const failures = outcomes.flatMap((one) => (one.status === 'rejected' ? Failure.from(one.reason) : []));
  const failure = failures.find(({ stale, busy }) => !stale && !busy);
  if (failure) throw failure;
}
