import { confirm, sendChange } from 'kovan-state/alerts';
import { ask } from 'kovan-state/catchUp';
import { findRow } from 'kovan-state/findRow';
import { RecordForm } from 'kovan-state/RecordForm';
import { newRowGuard } from 'kovan-state/repeatGuard';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { today } from 'kovan-util/clock';
import { isoDate } from 'kovan-util/date';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { filter, mobileFilter } from 'kovan-util/phone';
import { delay } from 'kovan-util/tools';
import type { Rule } from 'kovan-util/validate';
import {
  type AuthUserFields,
  authUserService,
  personsEvent,
  type StadiumAuthUser,
} from '@/stores/equipment/authUserService';

const maxLength = (limit: number) => (text: string) => [...text].length <= limit;

export const personRules: Rule<AuthUserFields>[] = [
  { field: 'mobile', test: 'required', message: '请填写“被授权人手机号”' },
  { field: 'mobile', test: 'mobile', message: '请确认“被授权人手机号”填写是否正确' },
  { field: 'username', test: (name) => name.trim() !== '', message: '请填写“被授权人姓名”' },
  { field: 'username', test: maxLength(10), message: '“被授权人姓名”不能大于10个字' },
  { field: 'effect_time_end', test: 'required', message: '请选择“有效期至”' },
  { field: 'remark', test: maxLength(100), message: '“备注”不能大于100个字' },
];

const fieldsOf = (person: Partial<StadiumAuthUser>): AuthUserFields => ({
  mobile: mobileFilter(person.mobile),
  username: person.username ?? '',
  effect_time_end: isoDate(person.effect_time_end),
  face_photo: person.face_photo ?? '',
  remark: person.remark ?? '',
});

const names = {
  mobile: '手机号',
  username: '姓名',
  effect_time_end: '有效期至',
  face_photo: () => '人脸照片：有改动',
  remark: '备注',
};

const emitChange = () => eventBus.emit(personsEvent);

const faceQuestion = {
  title: '手机号已更换，是否删除人脸？',
  contentText: '如已换人，请删除原授权人的人脸，并重新录入',
  cancelText: '保留人脸',
  confirmText: '删除人脸',
  danger: true,
};

/** Form that authorises a person to enter the venue, or edits an existing authorisation. */
export class PersonForm extends RecordForm<AuthUserFields> {
  /** 0 for a new person. */
  readonly id: number;
  /** The face photo with which the form was opened. */
  readonly #initialFace = this.data.face_photo;

  constructor(person: Partial<StadiumAuthUser> = {}) {
    super(fieldsOf(person));
    this.id = Number(person.id) || 0;
  }

  async pickEndDate() {
    const defaultValue = this.data.effect_time_end || today();
    const day = await ignoreFailure(rootStore.picker.date({ defaultValue, enableString: true }));
    if (day) this.setAttr('effect_time_end')(day);
  }

  async save() {
    const { id } = this;
    const { venue: stadium_id } = currentScope();
    const read = (page: number) => authUserService.getPersons(stadium_id, page);
    await this.sendChange<unknown>('save', {
      before: async () =>
        !id || ((await this.catchUp(findRow(id, read).then(fieldsOf), names)) && this.#checkFace()),
      send: async () => {
        const person = { ...this.data, id, stadium_id, mobile: filter(this.data.mobile) };
        await (id ? authUserService.postUpdate : authUserService.postAdd)(person);
        // Give the servers time to create the person's door code before the list of people reloads.
        if (rootStore.stadium.hasLimitAI(true)) await delay(2000);
      },
      successText: '授权成功',
      reload: emitChange,
      repeatGuard: id
        ? undefined
        : {
            key: `entry ${stadium_id}`,
            action: '授权',
            shownIn: '入馆授权',
            ...this.#newPersonGuard(stadium_id),
          },
    });
  }

  /**
   * If the phone number has changed but the face photo hasn't, asks whether to remove the photo: if the
   * authorisation is for somebody else now, the door would still open for the previous person. Doesn't ask if
   * a colleague has replaced the photo since the form was opened: it may already show the new person. Resolves
   * to false if the manager returns to the form.
   */
  async #checkFace(): Promise<boolean> {
    const { data, known } = this;
    const hasOldFace = data.face_photo && data.face_photo === this.#initialFace;
    if (!hasOldFace || data.mobile === known.mobile) return true;
    let isKept = false;
    const cancelCallback = () => (isKept = true);
    const isRemoved = await ask({ ...faceQuestion, cancelCallback });
    if (isRemoved) this.setAttr('face_photo')('');
    return isRemoved || isKept;
  }

  /**
   * Returns functions that find out, if the response is lost, whether the person was added anyway. They only
   * read the first page of the list, because the servers put the newest people first.
   */
  #newPersonGuard(venueId: number) {
    const expected = JSON.stringify(this.data);
    return newRowGuard(
      () => authUserService.getPersons(venueId, 1),
      (person) => JSON.stringify(fieldsOf(person)) === expected,
    );
  }

  /** Removes the person, after asking for confirmation. Resolves to false if the manager cancels. */
  async remove() {
    if (!(await confirm({ title: '确定删除？', danger: true }))) return false;
    await sendChange('equipment.unauthorise', {
      send: () => authUserService.postDelete(this.id),
      successText: '删除成功',
      reload: emitChange,
    });
    return true;
  }
}
