import { UserProfileCache } from 'kovan-chat-helper/profiles';
import { chatService, type Profile } from 'kovan-chat-helper/service';
import { chatSession } from 'kovan-chat-helper/session';
import { type ContactRecord, filter_contact, filter_duplicate } from 'kovan-contact/records';
import { contacts } from 'kovan-platform/contacts';
import { isCancelled } from 'kovan-platform/error';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { filter, isMobile } from 'kovan-util/phone';
import { storage } from 'kovan-util/storage';
import { actionBound, computed, observable, observableRef } from 'mobx';
import type { OrderRoom } from './OrderRoom';

/**
 * A contact from the phone book. Includes the data of the account with this phone number, if there is one.
 */
export interface PhoneContact extends Profile {
  localName: string;
  pinyin: string;
  mobile: string;
}

const sameMobile = (one: Profile, other: Profile) =>
  Boolean(one.mobile) && filter(one.mobile) === filter(other.mobile);
const samePerson = (one: Profile, other: Profile) =>
  (Number(one.id) > 0 && String(one.id) === String(other.id)) || sameMobile(one, other);

/**
 * Lets the manager choose players for an order. `OrderRoom.invitePlayer` then adds them to it and to its chat
 * room.
 */
export class Invitation {
  @observableRef accessor chosen: Profile[];
  @observableRef accessor recent: Profile[] = [];
  @observableRef accessor phoneContacts: PhoneContact[] = [];
  @observable accessor searchText = '';
  /** The order's current players. They can't be removed. */
  readonly #present: Profile[];
  readonly #managers: Set<string>;

  constructor(readonly room: OrderRoom) {
    this.#present = room.members ?? [];
    this.chosen = this.#present;
    this.#managers = new Set(room.bill?.manager_users?.map(({ id }) => String(id)));
  }

  isParticipant = (player: Profile) => this.#present.includes(player);
  isChosen = (player: Profile) => this.chosen.some((one) => samePerson(one, player));
  isManager = ({ id }: Profile) => this.#managers.has(String(id));

  nameOf({ id, username, mobile }: Profile): string {
    if (String(id) === this.room.userId) return '我';
    if (this.isManager({ id })) return '馆长';
    return filter_duplicate(username, mobile) ?? '';
  }

  /** Players with whom the manager has recently played, except those already chosen. */
  @computed get suggested(): Profile[] {
    const isOther = (player: Profile) => String(player.id) !== this.room.userId && !this.isManager(player);
    return this.recent.filter((player) => isOther(player) && !this.isChosen(player));
  }

  /** The contacts that match the search text, or all contacts if there is none. */
  @computed get matches(): PhoneContact[] {
    const text = this.searchText.trim().toUpperCase();
    const rows = this.phoneContacts.filter((one) => !this.isManager(one));
    if (!text) return rows;
    return rows.filter(({ pinyin, mobile, localName }) =>
      [pinyin, mobile, localName.toUpperCase()].some((part) => part.includes(text)),
    );
  }

  /** The typed phone number if no contact has it, so that it can be invited directly; otherwise ''. */
  @computed get typedNumber(): string {
    const text = this.searchText.replace(/[\s-]/g, '');
    return !this.matches.length && /^\d+$/.test(text) ? text : '';
  }

  async loadRecent() {
    this.recent = (await ignoreFailure(UserProfileCache.getRencentPlayerList())) ?? [];
  }

  /** Reads the phone book, and asks the servers which of its contacts have an account. */
  async readPhoneBook() {
    const records = await contacts
      .read()
      .then(filter_contact)
      .catch((cause) => {
        if (!isCancelled(cause)) toastFail('获取手机联系人失败');
      });
    if (!records) return;
    this.#show(records);
    ignoreFailure(storage.set('localContact', records.map(toInvitee)));
    if (!chatSession.contactsUploaded) {
      chatSession.contactsUploaded = true;
      await ignoreFailure(chatService.postUploadContact(records.map(toInvitee)));
    }
    const { data } = (await ignoreFailure(chatService.getContactList())) ?? {};
    if (data) this.#show(records, data);
  }

  /**
   * Reads the phone book again after contacts were added. Also uploads it again, because the servers don't
   * know the new contacts yet.
   */
  reloadPhoneBook = () => {
    chatSession.contactsUploaded = false;
    return this.readPhoneBook();
  };

  #show(records: ContactRecord[], players: Profile[] = []) {
    const accounts = new Map(players.map((player) => [filter(player.mobile), player]));
    const rows = records.map(({ mobile, localName, pinyin }) => ({
      id: 0,
      ...accounts.get(mobile),
      mobile,
      localName,
      pinyin: pinyin.toUpperCase(),
    }));
    // Contacts with an account come first.
    this.phoneContacts = [...rows.filter(({ id }) => id), ...rows.filter(({ id }) => !id)];
  }

  @actionBound add(player: Profile) {
    if (this.chosen.some((one) => sameMobile(one, player))) return toastInfo('已是本场球友！');
    this.chosen = [...this.chosen, this.recent.find((one) => sameMobile(one, player)) ?? player];
    this.searchText = '';
  }

  addPhoneContact({ localName, ...player }: PhoneContact) {
    this.add({ ...player, username: filter_duplicate(localName, player.mobile) });
  }

  addNumber(mobile: string) {
    if (isMobile(mobile)) this.add({ id: 0, mobile });
    else toastInfo('请输入正确的手机号码！');
  }

  @actionBound remove(player: Profile) {
    if (!this.isParticipant(player)) this.chosen = this.chosen.filter((one) => one !== player);
  }
}

const toInvitee = ({ mobile, remark }: ContactRecord) => ({ mobile, remark });
