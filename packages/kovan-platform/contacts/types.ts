export interface PhoneBookEntry {
  familyName?: string | null;
  givenName?: string | null;
  phoneNumbers?: { number?: string | null }[] | null;
}

export interface Contacts {
  /**
   * Reads names and phone numbers. Rejects if the app doesn't have the permission, which the caller must
   * request first.
   */
  read(): Promise<PhoneBookEntry[]>;
  /** Whether the user shares only some of their contacts with the app, as iPhones allow. */
  isPartial(): Promise<boolean>;
  /** Lets the user share more contacts. */
  chooseMore(): Promise<void>;
}
