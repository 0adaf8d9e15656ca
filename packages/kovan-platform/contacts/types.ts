export interface PhoneBookEntry {
  familyName?: string | null;
  givenName?: string | null;
  phoneNumbers?: { number?: string | null }[] | null;
}

export interface Contacts {
  /** Names and numbers only. It asks for no permission, and fails without one. */
  read(): Promise<PhoneBookEntry[]>;
}
