import { contacts } from 'kovan-platform/contacts';
import { device } from 'kovan-platform/device';
import { eventBus } from 'kovan-util/eventBus';
import { Failure } from 'kovan-util/failure';
import { actionBound, computed, observable, observableRef, runInAction } from 'mobx';
import { type ContactRecord, filter_contact, getContactForSectionList, getContactsByWords } from './records';

export interface ChoiceProps {
  /** No: a tap picks one contact, and gives its number to `onPress`. */
  multi?: boolean;
  onPress?: (mobile: string) => unknown;
  onSubmit?: (chosen: ContactRecord[]) => unknown;
  /** Numbers that can't be ticked. */
  disableChecks?: readonly string[];
}

/** What one picker has read, searched and ticked. */
export class PhoneBook {
  /** Nothing until a reading has ended. */
  @observableRef accessor contacts: ContactRecord[] | undefined;
  @observableRef accessor failure: Failure | undefined;
  @observable accessor text = '';
  @observableRef accessor props: ChoiceProps = {};
  /** By mobile number, in the order of ticking. Being a map, it tells a row only of its own tick. */
  readonly checked = observable.map<string, true>();
  #turn = 0;

  @computed get contacts_with_words() {
    return getContactsByWords(this.contacts ?? []);
  }

  @computed get contacts_for_section() {
    return getContactForSectionList(this.contacts_with_words, this.text);
  }

  @computed get byMobile() {
    return new Map(this.contacts?.map((record) => [record.mobile, record]));
  }

  @computed get barred() {
    return new Set(this.props.disableChecks);
  }

  /** Reads now, and after a failure again as soon as access may have been given. Answers what ends that. */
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
    const turn = ++this.#turn;
    const end = (records: ContactRecord[], failure?: Failure) =>
      runInAction(() => {
        if (turn !== this.#turn) return;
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
    if (this.barred.has(mobile)) return;
    if (this.props.multi === false) {
      this.checked.replace([[mobile, true]]);
      this.props.onPress?.(mobile);
    } else if (!this.checked.delete(mobile)) this.checked.set(mobile, true);
  }

  /** Of the rows that the search shows. */
  @actionBound onSelectAll() {
    for (const { items } of this.contacts_for_section)
      for (const { mobile } of items) if (!this.barred.has(mobile)) this.checked.set(mobile, true);
  }

  @actionBound onUnCheck() {
    this.checked.clear();
  }

  getCheckedContacts(): ContactRecord[] {
    const { barred, byMobile } = this;
    // A number may have been barred after it was ticked.
    return [...this.checked.keys()].flatMap((mobile) => (!barred.has(mobile) && byMobile.get(mobile)) || []);
  }

  tapSubmit = () => this.props.onSubmit?.(this.getCheckedContacts());
}
