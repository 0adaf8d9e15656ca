import { contacts } from 'kovan-platform/contacts';
import { device } from 'kovan-platform/device';
import { eventBus } from 'kovan-util/eventBus';
import { Failure } from 'kovan-util/failure';
import { actionBound, computed, observable, observableRef, runInAction } from 'mobx';
import { type ContactRecord, filter_contact, getContactForSectionList, getContactsByWords } from './records';

export interface ChoiceProps {
  /** If false, each tap selects a single contact and passes its number to `onPress`. */
  multi?: boolean;
  onPress?: (mobile: string) => unknown;
  onSubmit?: (chosen: ContactRecord[]) => unknown;
  /** Mobile numbers that can't be selected. */
  disableChecks?: readonly string[];
}

/** The state of a contact picker: contacts, search text and selection. */
export class PhoneBook {
  /** `undefined` while the phone book is being read. */
  @observableRef accessor contacts: ContactRecord[] | undefined;
  @observableRef accessor failure: Failure | undefined;
  @observable accessor text = '';
  @observableRef accessor props: ChoiceProps = {};
  /**
   * The selected mobile numbers, in the order of selection. A map, so that a row re-renders only when its own
   * entry changes.
   */
  readonly checked = observable.map<string, true>();
  #latestReadId = 0;

  @computed get contacts_with_words() {
    return getContactsByWords(this.contacts ?? []);
  }

  @computed get contacts_for_section() {
    return getContactForSectionList(this.contacts_with_words, this.text);
  }

  @computed get byMobile() {
    return new Map(this.contacts?.map((record) => [record.mobile, record]));
  }

  @computed get disabledNumbers() {
    return new Set(this.props.disableChecks);
  }

  /**
   * Reads the phone book now, and again when access is granted, unless contacts have been read already. After
   * a failure, also reads it when the app returns to the foreground. Returns an unsubscribe function.
   */
  open() {
    this.read();
    const stops = [
      eventBus.on('granted.contact', () => this.contacts?.length || this.read()),
      device.onForeground(() => this.failure && this.read()),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }

  @actionBound async read() {
    const readId = ++this.#latestReadId;
    const end = (records: ContactRecord[], failure?: Failure) =>
      runInAction(() => {
        if (readId !== this.#latestReadId) return;
        this.contacts = records;
        this.failure = failure;
      });
    this.contacts = undefined;
    this.failure = undefined;
    try {
      end(await filter_contact(await contacts.read()));
    } catch (cause) {
      end([], Failure.from(cause));
    }
  }

  @actionBound setProps(props: ChoiceProps) {
    this.props = props;
  }

  @actionBound search(text: string) {
    this.text = text;
  }

  @actionBound tap(mobile: string) {
    if (this.disabledNumbers.has(mobile)) return;
    if (this.props.multi === false) {
      this.checked.replace([[mobile, true]]);
      this.props.onPress?.(mobile);
    } else if (!this.checked.delete(mobile)) this.checked.set(mobile, true);
  }

  /** Selects all contacts that match the search. */
  @actionBound onSelectAll() {
    for (const { items } of this.contacts_for_section)
      for (const { mobile } of items) if (!this.disabledNumbers.has(mobile)) this.checked.set(mobile, true);
  }

  @actionBound onUnCheck() {
    this.checked.clear();
  }

  getCheckedContacts(): ContactRecord[] {
    const { disabledNumbers, byMobile } = this;
    // Leave out numbers that were disabled after they had been selected.
    return [...this.checked.keys()].flatMap(
      (mobile) => (!disabledNumbers.has(mobile) && byMobile.get(mobile)) || [],
    );
  }

  tapSubmit = () => this.props.onSubmit?.(this.getCheckedContacts());
}
