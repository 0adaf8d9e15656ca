export const flagNames = [
  'isNotFound',
  'isNetWorkError',
  'isNetWorkTimeout',
  'isServerError',
  'isNotPermission',
  'isBadRequest',
  'isCommonError',
  /** This build of the app lacks something that the action needs, so a retry doesn't help. */
  'isUnsupported',
] as const;

export type ResultFlags = { [flag in (typeof flagNames)[number]]?: boolean };

/**
 * Types of errors in the code itself, for instance after an unexpected response. Their messages aren't for
 * the user, and they don't mean that a server has refused anything.
 */
const engineErrors = [TypeError, RangeError, ReferenceError, SyntaxError];

let onFault = (_: unknown) => {};
/** Sets the handler for errors in the code itself. The user only sees that something went wrong. */
export const setFaultHandler = (next: typeof onFault) => {
  onFault = next;
};

/** Every error in the app is converted to a `Failure`. The `message` is for the user and may be empty. */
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
  /** Whether the call did nothing, because the same action was already running. */
  busy = false;
  /**
   * Whether the response was dropped, for example because it belongs to a previous user or venue, or to an
   * outdated request.
   */
  stale = false;
  /**
   * Whether the change has succeeded, although `sendChange` rejects: it also rejects if the manager has left
   * the screen in the meantime.
   */
  hasSucceeded = false;

  constructor(
    message = '',
    more: Partial<Pick<Failure, 'code' | 'data' | 'busy' | 'stale' | 'hasSucceeded'>> & ResultFlags = {},
  ) {
    super(message);
    this.name = 'Failure';
    Object.assign(this, more);
  }

  override toString() {
    return this.message;
  }

  /**
   * Converts anything thrown to a `Failure`. A string becomes its message, an object or error passes on its
   * fields, and a `Failure` is returned as it is.
   */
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
 * Marks a promise as handled, so that a caller who ignores the outcome causes no unhandled rejection. Callers
 * who do handle it still get the rejection.
 */
export function markHandled<P extends Promise<unknown>>(promise: P): P {
  promise.catch(() => {});
  return promise;
}

/**
 * Resolves to the result of optional work, or to `undefined` if it fails. Failures aren't reported, except
 * errors in the code itself. Toasts that `work` shows still appear.
 */
export const ignoreFailure = <T>(work: T | Promise<T>): Promise<T | undefined> =>
  Promise.resolve(work).catch((cause) => void Failure.from(cause));

/**
 * Waits for all the work, then throws the first failure, if any. Ignores `stale` and `busy` failures, because
 * another request has taken the place of the one that failed.
 */
export async function allOf(work: unknown[]): Promise<void> {
  const outcomes = await Promise.allSettled(work);
  const failures = outcomes.flatMap((one) => (one.status === 'rejected' ? Failure.from(one.reason) : []));
  const failure = failures.find(({ stale, busy }) => !stale && !busy);
  if (failure) throw failure;
}
