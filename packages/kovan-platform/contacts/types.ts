export interface PhoneBookEntry {
  familyName?: string | null;
  givenName?: string | null;
  phoneNumbers?: { number?: string | null }[] | null;
}

export interface Contacts {
  /** Names and numbers only. It asks for no permission, and fails without one. */
  read(): Promise<PhoneBookEntry[]>;
  /** Whether the user has let the app see some people only, as an iPhone offers. */
  isPartial(): Promise<boolean>;
  /** Lets him add to them. */
  chooseMore(): Promise<void>;
}
