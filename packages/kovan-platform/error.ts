/**
 * The error that the functions of this package reject with. `message` is for the user; it is empty if the
 * user cancelled.
 */
export class PlatformError extends Error {
  cancelled = false;
  /** Whether this build of the app, or the browser, lacks the feature. */
  isUnsupported = false;

  constructor(
    message: string,
    readonly code?: number | string,
  ) {
    super(message);
    this.name = 'PlatformError';
  }
}

/**
 * Returns the error for an operation that the user cancelled by closing a camera, a picker or a vendor's
 * page. It has no message to show.
 */
export function cancelled(code?: number | string): PlatformError {
  const error = new PlatformError('', code);
  error.cancelled = true;
  return error;
}

/** Returns the error for a missing feature, which no retry can fix. */
export const unsupported = (message: string) =>
  Object.assign(new PlatformError(message), { isUnsupported: true });

export const missingInBrowser = (what: string) => unsupported(`浏览器中不支持“${what}”，请在手机上使用`);

export const isCancelled = (cause: unknown): boolean =>
  (cause as PlatformError | undefined)?.cancelled === true;

/**
 * Returns an error with a message that the user can understand. The original error is kept as `cause` for
 * debugging.
 */
export function failed(message: string, cause?: unknown): PlatformError {
  const error = new PlatformError(message, (cause as PlatformError | undefined)?.code);
  error.cause = cause;
  return error;
}
