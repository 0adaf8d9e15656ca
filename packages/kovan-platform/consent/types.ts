/**
 * "unknown" if the native module can't tell whether the user has given consent. The record that is kept in
 * JavaScript then decides.
 */
export type ConsentState = 'given' | 'missing' | 'unknown';

export interface Consent {
  state(): Promise<ConsentState>;
  /** Informs the native app that the user has given consent, so that it can start its own services. */
  give(): Promise<void>;
}
