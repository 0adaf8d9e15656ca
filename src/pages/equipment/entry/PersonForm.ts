import { confirm, sendChange } from 'kovan-state/alerts';
import { addedTo } from 'kovan-state/doubts';
import { findRow } from 'kovan-state/findRow';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { today } from 'kovan-util/clock';
import { formDay } from 'kovan-util/date';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { filter, mobileFilter } from 'kovan-util/phone';
import { delay } from 'kovan-util/tools';
import type { Rule } from 'kovan-util/validate';
import {
  type AuthUserFields,
  authUserService,
  personsEvent,
  type StadiumAuthUser,
} from '@/stores/equipment/authUserService';

const isWithin = (most: number) => (text: string) => [...text].length <= most;

export const personRules: Rule<AuthUserFields>[] = [
  { field: 'mobile', test: 'required', message: '请填写“被授权人手机号”' },
  { field: 'mobile', test: 'mobile', message: '请确认“被授权人手机号”填写是否正确' },
  { field: 'username', test: (name) => name.trim() !== '', message: '请填写“被授权人姓名”' },
  { field: 'username', test: isWithin(10), message: '“被授权人姓名”不能大于10个字' },
  { field: 'effect_time_end', test: 'required', message: '请选择“有效期至”' },
  { field: 'remark', test: isWithin(100), message: '“备注”不能大于100个字' },
];

const fieldsOf = (person: Partial<StadiumAuthUser>): AuthUserFields => ({
  mobile: mobileFilter(person.mobile),
  username: person.username ?? '',
  effect_time_end: formDay(person.effect_time_end),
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

const tellChange = () => eventBus.emit(personsEvent);

/** An authorisation while it is given or, with the person's record, changed. */
export class PersonForm extends RecordForm<AuthUserFields> {
  /** 0 for a new person. */
  readonly id: number;

  constructor(person: Partial<StadiumAuthUser> = {}) {
    super(fieldsOf(person));
    this.id = Number(person.id) || 0;
  }

  async pickEnd() {
    const defaultValue = this.data.effect_time_end || today();
    const day = await quietly(rootStore.picker.date({ defaultValue, enableString: true }));
    if (day) this.setAttr('effect_time_end')(day);
  }

  async save() {
    const { id } = this;
    const { venue: stadium_id } = currentScope();
    const read = (page: number) => authUserService.getPersons(stadium_id, page);
    await this.sendChange<unknown>('save', {
      before: () => !id || this.catchUp(findRow(id, read).then(fieldsOf), names),
      send: async () => {
        const person = { ...this.data, id, stadium_id, mobile: filter(this.data.mobile) };
        await (id ? authUserService.postUpdate : authUserService.postAdd)(person);
        // Only then the servers have made the code of the door.
        if (rootStore.stadium.hasLimitAI(true)) await delay(2000);
      },
      done: '授权成功',
      reload: tellChange,
      once: id
        ? undefined
        : { of: `entry ${stadium_id}`, act: '授权', records: '入馆授权', ...this.#addedTo(stadium_id) },
    });
  }

  /** The servers list the newest first. */
  #addedTo(venueId: number) {
    const own = JSON.stringify(this.data);
    return addedTo(
      () => authUserService.getPersons(venueId, 1),
      (person) => JSON.stringify(fieldsOf(person)) === own,
    );
  }

  /** Asks first, and answers whether the person was removed. */
  async remove() {
    if (!(await confirm({ title: '确定删除？', danger: true }))) return false;
    await sendChange('equipment.unauthorise', {
      send: () => authUserService.postDelete(this.id),
      done: '删除成功',
      reload: tellChange,
    });
    return true;
  }
}
