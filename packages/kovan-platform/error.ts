/** What a capability rejects with. `message` is meant for the user; it is empty when the user gave up himself. */
export class PlatformError extends Error {
  cancelled = false;
  /** The app was built without what this needs. */
  isUnsupported = false;

  constructor(
    message: string,
    readonly code?: number | string,
  ) {
    super(message);
    this.name = 'PlatformError';
  }
}

/** The user closed the camera, the picker, the vendor's page: nothing to tell him. */
export function cancelled(code?: number | string): PlatformError {
  const error = new PlatformError('', code);
  error.cancelled = true;
  return error;
}

/** Another try would change nothing. */
export const unsupported = (message: string) =>
  Object.assign(new PlatformError(message), { isUnsupported: true });

export const missingInBrowser = (what: string) => unsupported(`浏览器中不支持“${what}”，请在手机上使用`);

export const isCancelled = (cause: unknown): boolean =>
  (cause as PlatformError | undefined)?.cancelled === true;

/** Keeps the reason for whoever looks into the fault, and gives the user a text that he understands. */
export function failed(message: string, cause?: unknown): PlatformError {
  const error = new PlatformError(message, (cause as PlatformError | undefined)?.code);
  error.cause = cause;
  return error;
}
