/**
 * "unknown" if the native app doesn't store the consent, or fails to read it. The JavaScript code then uses
 * its own record.
 */
export type ConsentState = 'given' | 'missing' | 'unknown';

export interface Consent {
  state(): Promise<ConsentState>;
  /** Informs the native app that the user has given consent, so that it can start its own services. */
  give(): Promise<void>;
}
