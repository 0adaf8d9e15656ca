/** "unknown": the shell keeps no consent, so the app goes by its own record. */
export type ConsentState = 'given' | 'missing' | 'unknown';

export interface Consent {
  state(): Promise<ConsentState>;
  /** Tells the shell, so that it starts its own services. */
  give(): Promise<void>;
}
