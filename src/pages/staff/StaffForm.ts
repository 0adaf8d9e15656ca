import { confirm } from 'kovan-state/alerts';
import { catchUp, isEdited, type SavedRecord, saving } from 'kovan-state/catchUp';
import { FormBase } from 'kovan-state/FormBase';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { requireRecord } from 'kovan-util/apiResult';
import { today } from 'kovan-util/clock';
import { isoDate } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import type { Rule } from 'kovan-util/validate';
import { observableRef } from 'mobx';
import { normalizePermissions, permissionKey } from '@/stores/staff/permissions';
import { staffService } from '@/stores/staff/staffService';
import type { PermissionMap, StaffFields, StaffRecord } from '@/stores/staff/types';
import { positions } from './positions';

export const staffRules: Rule<StaffFields>[] = [
  { field: 'username', test: (name) => name.trim() !== '', message: '请填写“姓名”' },
  { field: 'username', test: (name) => [...name].length <= 10, message: '“姓名”长度不能大于10个字' },
  { field: 'sex', test: Boolean, message: '请选择“性别”' },
  { field: 'birthday', test: 'required', message: '请选择“选择出生日期”' },
  { field: 'birthday', test: (day) => day < today(), message: '请选择“正确的出生日期”' },
  { field: 'mobile', test: 'required', message: '请填写“手机号”' },
  { field: 'mobile', test: 'mobile', message: '请填写正确的“手机号”' },
  { field: 'position', test: 'required', message: '请选择“职务”' },
  { field: 'hired_date', test: 'required', message: '请选择“入职时间”' },
];

const fieldsOf = (record: StaffRecord): StaffFields => ({
  username: record.username ?? '',
  sex: Number(record.sex) || 0,
  birthday: isoDate(record.birthday),
  mobile: record.mobile ?? '',
  position: record.position ?? '',
  hired_date: isoDate(record.hired_date),
  description: record.description ?? '',
});

const names = {
  username: '姓名',
  sex: ({ sex }: StaffFields) => `性别：${['无', '男', '女'][sex]}`,
  birthday: '出生年月日',
  mobile: '手机号',
  position: '职务',
  hired_date: '入职时间',
  description: '备注',
};

/**
 * Returns the account's fields with a list of the granted permissions. `catchUp` merges lists item by item,
 * so if someone else has changed other permissions meanwhile, both changes are kept.
 */
const withPermissions = (fields: StaffFields, permissions: PermissionMap) => ({
  ...fields,
  granted: Object.keys(permissions)
    .filter((key) => permissions[key] === 1)
    .sort(),
});

/** Form for a staff account: a new one, or an existing one if its record is given. */
export class StaffForm extends FormBase<StaffFields> {
  /** 0 for a new account. */
  readonly id: number;
  @observableRef accessor selectedPermissionMap: PermissionMap;
  #account: SavedRecord<ReturnType<typeof withPermissions>>;

  constructor(record: StaffRecord = {}) {
    super(fieldsOf(record));
    this.id = Number(record.id) || 0;
    this.selectedPermissionMap = normalizePermissions(record.perms);
    this.#account = { known: this.#current };
  }

  get hasPermissions() {
    return Object.values(this.selectedPermissionMap).includes(1);
  }

  get #current() {
    return withPermissions({ ...this.data }, this.selectedPermissionMap);
  }

  get isChanged() {
    return isEdited({ ...this.#account, data: this.#current });
  }

  toggle(id: number) {
    const key = permissionKey(id);
    const map = this.selectedPermissionMap;
    this.selectedPermissionMap = { ...map, [key]: map[key] === 1 ? 'x' : 1 };
  }

  pickBirthday() {
    return this.#pickDate('birthday', '1990-01-01');
  }

  pickHiredDate() {
    return this.#pickDate('hired_date', today());
  }

  async #pickDate(field: 'birthday' | 'hired_date', defaultDate: string) {
    const defaultValue = this.data[field] || defaultDate;
    const day = await ignoreFailure(rootStore.picker.date({ defaultValue, enableString: true }));
    if (day) this.setAttr(field)(day);
  }

  async pickPosition() {
    const texts = positions.map(({ text }) => text);
    const index = await pickerWithCustom(Math.max(0, texts.indexOf(this.data.position)), texts, '选择职务');
    if (index !== undefined) this.setAttr('position')(texts[index]);
  }

  /**
   * Asks for confirmation, then saves the account and resolves to true. Rejects if the manager cancels. If
   * saving fails, shows the error and rejects.
   */
  async save() {
    await rootStore.users.save(
      this,
      async () => (!this.id || (await this.#catchUp())) && this.#confirmSave(),
    );
    return true;
  }

  readonly saving = (request: Promise<void>) => saving(this.#account, this.#current, request);

  #confirmSave() {
    const question = this.id ? '确定要保存吗？' : '确定添加子帐号？';
    return confirm({ title: this.hasPermissions ? question : `还未选择权限，${question}` });
  }

  async #catchUp() {
    const recordRequest = staffService.getUser({ id: this.id, stadium_id: currentScope().venue });
    const record = (await ifSameScreen(requireRecord(recordRequest, '该子账号不存在'))).data;
    const permissions = normalizePermissions(record.perms);
    const form = { ...this.#account, data: this.#current };
    if (!(await catchUp(form, withPermissions(fieldsOf(record), permissions), names))) return false;
    const { granted, ...fields } = form.data;
    const keys = Object.keys({ ...permissions, ...this.selectedPermissionMap });
    this.data = fields;
    this.selectedPermissionMap = Object.fromEntries(
      keys.map((key) => [key, granted.includes(key) ? 1 : 'x']),
    );
    this.#account = form;
    return true;
  }

  /**
   * Asks for confirmation, then deletes the account. Resolves to false if cancelled. If deleting fails, shows
   * the error and rejects.
   */
  async remove() {
    if (!(await confirm({ title: '确定删除该账号吗？', danger: true }))) return false;
    await rootStore.users.remove(this.id);
    return true;
  }
}
