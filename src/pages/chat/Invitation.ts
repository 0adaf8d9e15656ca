import { UserProfileCache } from 'kovan-chat-helper/profiles';
import { chatService, type Profile } from 'kovan-chat-helper/service';
import { chatSession } from 'kovan-chat-helper/session';
import { type ContactRecord, filter_contact, filter_duplicate } from 'kovan-contact/records';
import { contacts } from 'kovan-platform/contacts';
import { isCancelled } from 'kovan-platform/error';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { filter, isMobile } from 'kovan-util/phone';
import { storage } from 'kovan-util/storage';
import { actionBound, computed, observable, observableRef } from 'mobx';
import type { OrderRoom } from './OrderRoom';

/** Somebody of the phone book, with the account that the servers know for the number. */
export interface Acquaintance extends Profile {
  localName: string;
  pinyin: string;
  mobile: string;
}

const sameMobile = (one: Profile, other: Profile) =>
  Boolean(one.mobile) && filter(one.mobile) === filter(other.mobile);
const samePerson = (one: Profile, other: Profile) =>
  (Number(one.id) > 0 && String(one.id) === String(other.id)) || sameMobile(one, other);

/** Puts together who plays in an order; the room then invites those who are new. */
export class Invitation {
  @observableRef accessor chosen: Profile[];
  @observableRef accessor recent: Profile[] = [];
  @observableRef accessor acquaintances: Acquaintance[] = [];
  @observable accessor searchText = '';
  /** They play already, and stay. */
  readonly #present: Profile[];
  readonly #managers: Set<string>;

  constructor(readonly room: OrderRoom) {
    this.#present = room.members ?? [];
    this.chosen = this.#present;
    this.#managers = new Set(room.bill?.manager_users?.map(({ id }) => String(id)));
  }

  isPresent = (player: Profile) => this.#present.includes(player);
  isChosen = (player: Profile) => this.chosen.some((one) => samePerson(one, player));
  isManager = ({ id }: Profile) => this.#managers.has(String(id));

  nameOf({ id, username, mobile }: Profile): string {
    if (String(id) === this.room.userId) return '我';
    if (this.isManager({ id })) return '馆长';
    return filter_duplicate(username, mobile) ?? '';
  }

  /** With whom the manager has played lately, without those who are there already. */
  @computed get offered(): Profile[] {
    const isOther = (player: Profile) => String(player.id) !== this.room.userId && !this.isManager(player);
    return this.recent.filter((player) => isOther(player) && !this.isChosen(player));
  }

  /** Without a search, the whole phone book. */
  @computed get found(): Acquaintance[] {
    const text = this.searchText.trim().toUpperCase();
    const rows = this.acquaintances.filter((one) => !this.isManager(one));
    if (!text) return rows;
    return rows.filter(({ pinyin, mobile, localName }) =>
      [pinyin, mobile, localName.toUpperCase()].some((part) => part.includes(text)),
    );
  }

  /** A number that nobody of the phone book has, to be invited as it is. */
  @computed get typedNumber(): string {
    const text = this.searchText.replace(/[\s-]/g, '');
    return !this.found.length && /^\d+$/.test(text) ? text : '';
  }

  async loadRecent() {
    this.recent = (await quietly(UserProfileCache.getRencentPlayerList())) ?? [];
  }

  /** Reads the phone book, and asks the servers who of it plays here. */
  async readPhoneBook() {
    const records = await contacts
      .read()
      .then(filter_contact)
      .catch((cause) => {
        if (!isCancelled(cause)) toastFail('获取手机联系人失败');
      });
    if (!records) return;
    this.#show(records);
    quietly(storage.set('localContact', records.map(toInvitee)));
    if (!chatSession.contactsUploaded) {
      chatSession.contactsUploaded = true;
      await quietly(chatService.postUploadContact(records.map(toInvitee)));
    }
    const { data } = (await quietly(chatService.getContactList())) ?? {};
    if (data) this.#show(records, data);
  }

  /** The servers don't know yet who has been added to it. */
  readAnew = () => {
    chatSession.contactsUploaded = false;
    return this.readPhoneBook();
  };

  #show(records: ContactRecord[], players: Profile[] = []) {
    const known = new Map(players.map((player) => [filter(player.mobile), player]));
    const rows = records.map(({ mobile, localName, pinyin }) => ({
      id: 0,
      ...known.get(mobile),
      mobile,
      localName,
      pinyin: pinyin.toUpperCase(),
    }));
    // Who plays here stands in front.
    this.acquaintances = [...rows.filter(({ id }) => id), ...rows.filter(({ id }) => !id)];
  }

  @actionBound add(player: Profile) {
    if (this.chosen.some((one) => sameMobile(one, player))) return toastInfo('已是本场球友！');
    this.chosen = [...this.chosen, this.recent.find((one) => sameMobile(one, player)) ?? player];
    this.searchText = '';
  }

  addAcquaintance({ localName, ...player }: Acquaintance) {
    this.add({ ...player, username: filter_duplicate(localName, player.mobile) });
  }

  addNumber(mobile: string) {
    if (isMobile(mobile)) this.add({ id: 0, mobile });
    else toastInfo('请输入正确的手机号码！');
  }

  @actionBound remove(player: Profile) {
    if (!this.isPresent(player)) this.chosen = this.chosen.filter((one) => one !== player);
  }
}

const toInvitee = ({ mobile, remark }: ContactRecord) => ({ mobile, remark });
