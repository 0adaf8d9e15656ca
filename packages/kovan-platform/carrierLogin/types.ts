/** The vendor answers with a record or with its JSON text. */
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
  /** Throws with a text for the user where the app was built without it. */
  check(): void;
  /** Rejects with the vendor's payload when it reports no success, as `preGetToken` does. */
  initialize(id: string): Promise<CarrierPayload>;
  preGetToken(): Promise<CarrierPayload>;
  /** Opens the carrier's page; how it ends is told by the events. */
  requestToken(page: Record<string, unknown>): Promise<void>;
  dismissAuthPage(): Promise<void>;
  listen(event: CarrierEvent, handle: (payload: CarrierPayload) => void): () => void;
}
