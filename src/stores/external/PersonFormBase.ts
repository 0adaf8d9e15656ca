/*
 * Turns a blank record, rules and three requests, supplied by a subclass, into a complete form for
 * one person. Each picker ends in `#take`, which writes a single field of `info`. `submit` chooses
 * `add` or `update` by the record's id; both run `#save`, which validates and sends, and `submit`
 * then leaves the screen. A list handed over through `setRef` is reloaded after changes, and its
 * presence decides whether there is a screen to go back to.
 */
import { Base } from 'kovan-state/Base';
import { pickerWithCustom, sexPicker } from 'kovan-state/picker/pickers';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { dayjs } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { computed } from 'mobx';
import type { Person } from '../people/personService';

/** People's roles at a venue, indexed by `member_type`. */
export const positions = ['其他', '股东', '清洁', '巡管员'];

type Save = (record: Person) => Promise<{ data: unknown }>;

interface PersonKind<Entry> {
  blank: Entry;
  rules: Rule<Entry>[];
  add: Save;
  update: Save;
  remove: (id: number) => Promise<unknown>;
}

interface List {
  onRefresh?(): unknown;
  onHeaderRefresh(): unknown;
}

/** Base class of the forms for a person's record. The record being edited is `info`. */
export class PersonFormBase<Entry extends Person> extends Base<Entry> {
  readonly #kind: PersonKind<Entry>;
  #list: List | undefined;

  constructor(kind: PersonKind<Entry>) {
    super();
    this.#kind = kind;
    this.reset();
  }

  @computed get is_add() {
    // Negating the comparison makes a missing id count as new too, since `undefined > 0` is false.
    return !(this.info.id > 0);
  }

  @computed get sex_text() {
    const sex = Number(this.info.sex);
    return sex ? (sex === 1 ? '男' : '女') : '请选择';
  }

  @computed get birthday_text() {
    return this.info.birthday ? dayjs(this.info.birthday).format('YYYY/MM/DD') : '请选择';
  }

  avatar({ avatar }: { avatar?: string }) {
    return this.rootStore.file.commonUrl(avatar);
  }

  setAttr<Key extends keyof Entry>(key: Key) {
    return (value: Entry[Key]) => this.setInfo({ ...this.info, [key]: value });
  }

  reset() {
    // Copies the blank, so that the form's record is never the shared object itself.
    this.setInfo({ ...this.#kind.blank });
  }

  tapSelectBirthday(current?: string) {
    const options = { defaultValue: current || '1990-01-01', enableString: true } as const;
    return () => this.#take('birthday', this.rootStore.picker.date(options));
  }

  tapSelectSex() {
    return this.#take('sex', sexPicker.pickerWith(this.info.sex));
  }

  tapUploadAvatar() {
    return this.#take('avatar', this.rootStore.file.upload('上传头像'));
  }

  tapSelectMemberType(current = 0) {
    return () => this.#take('member_type', pickerWithCustom(current, positions));
  }

  async #take<Key extends keyof Person>(key: Key, choice: Promise<Entry[Key] | undefined>) {
    const value = await ignoreFailure(ifSameVenue(choice));
    // Only `undefined` leaves the field alone. Testing for truthiness instead would make
    // `member_type` 0, which is '其他', impossible to choose.
    if (value !== undefined) this.setAttr(key)(value);
  }

  validate(): string | undefined {
    return firstFailure(this.info, this.#kind.rules)?.message;
  }

  add() {
    return this.#save(this.#kind.add);
  }

  update() {
    return this.#save(this.#kind.update, '正在提交中');
  }

  async submit() {
    const data = await (this.is_add ? this.add() : this.update());
    // Runs after the save has been awaited, so a save that throws leaves the form open with its
    // input.
    this.#goBackToList();
    return data;
  }

  async #save(send: Save, loadingText?: string) {
    const errorText = this.validate();
    if (errorText) return this.rejectWith(errorText);
    const { birthday } = this.info;
    // The venue's id and name are set at the time of saving and replace those in `info`. An empty
    // birthday stays an empty string, because formatting it with dayjs would give 'Invalid Date'.
    const record = {
      ...this.info,
      birthday: birthday ? dayjs(birthday).format() : '',
      stadium_id: currentScope().venue,
      stadium_name: this.rootStore.stadium.info.name ?? '',
    };
    const { data } = await this.sendChange('update', {
      send: () => send(record),
      message: loadingText,
      successText: '修改成功',
      reload: this.reloadList,
      repeatGuard: this.is_add
        ? { key: `person ${record.stadium_id}`, action: '添加', shownIn: '人员列表' }
        : undefined,
    });
    return data;
  }

  remove() {
    return this.is_add
      ? this.rejectWith('用户已删除')
      : this.rootStore.alert.tapRemoveStaffOrVip(this.tapRemove);
  }

  async tapRemove() {
    await this.sendChange('tapRemove', {
      send: () => this.#kind.remove(this.info.id),
      successText: '删除成功',
      reload: this.reloadList,
    });
    this.#goBackToList();
  }

  setRef(list?: List) {
    this.#list = list;
  }

  /** Goes back to the list, if there is one, and reloads it from the top. */
  refresh() {
    this.#goBackToList();
    this.reloadList();
  }

  reloadList() {
    // `onRefresh` is optional and runs before `onHeaderRefresh`. Without a registered list,
    // nothing happens.
    this.#list?.onRefresh?.();
    this.#list?.onHeaderRefresh();
  }

  #goBackToList() {
    if (this.#list) this.rootStore.nav.goBack();
  }

  resetVenue() {
    this.reset();
  }

  resetUser() {
    this.setRef();
  }
}
