/** Response of the carrier sign-in SDK: an object or its JSON text. */
export type CarrierPayload = string | Record<string, any>;

export type CarrierEvent =
  | 'onRequestTokenSuccess'
  | 'onRequestTokenFail'
  | 'onAuthActivityCreate'
  | 'onAuthWebActivityCreate'
  | 'onLoginButtonClick'
  | 'onPrivacyCheckBoxClick'
  | 'onPrivacyClick';

export interface CarrierLogin {
  /** Throws an error with a message for the user if the app was built without carrier sign-in. */
  check(): void;
  /** Rejects with the SDK's response if it reports a failure. So does `preGetToken`. */
  initialize(id: string): Promise<CarrierPayload>;
  preGetToken(): Promise<CarrierPayload>;
  /** Opens the carrier's sign-in page. The result arrives as an event, see `listen`. */
  requestToken(page: Record<string, unknown>): Promise<void>;
  dismissAuthPage(): Promise<void>;
  listen(event: CarrierEvent, handle: (payload: CarrierPayload) => void): () => void;
}
