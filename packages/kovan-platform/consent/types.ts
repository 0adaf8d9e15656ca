/**
 * "unknown" if the native app doesn't store the consent, or fails to read it. The record that the JavaScript
 * code keeps then decides.
 */
export type ConsentState = 'given' | 'missing' | 'unknown';

export interface Consent {
  state(): Promise<ConsentState>;
  /** Informs the native app that the user has given consent, so that it can start its own services. */
  give(): Promise<void>;
}
