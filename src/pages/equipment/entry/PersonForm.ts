import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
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

/** After a failure too: what has had no answer may have been done. */
const tellChange = () => eventBus.emit(personsEvent);

/** An authorisation while it is given or, with the person's record, changed. */
export class PersonForm extends FormBase<AuthUserFields> {
  /** 0 for a new person. */
  readonly id: number;
  readonly #face: string;

  constructor(person: Partial<StadiumAuthUser> = {}) {
    super(fieldsOf(person));
    this.id = Number(person.id) || 0;
    this.#face = this.data.face_photo;
  }

  /** Whether leaving loses something that is worth a question: of a known person, only a new face. */
  get isChanged() {
    return this.id ? this.data.face_photo !== this.#face : Object.values(this.data).some(Boolean);
  }

  async pickEnd() {
    const defaultValue = this.data.effect_time_end || today();
    const day = await quietly(rootStore.picker.date({ defaultValue, enableString: true }));
    if (day) this.setAttr('effect_time_end')(day);
  }

  /** A failure has been told and rejects. */
  async save() {
    const { stadium } = rootStore;
    const send = this.id ? authUserService.postUpdate : authUserService.postAdd;
    const callback = async () => {
      const { venue: stadium_id } = currentScope();
      await inScope(send({ ...this.data, id: this.id, stadium_id, mobile: filter(this.data.mobile) }));
      // Only then the servers have made the code of the door.
      if (stadium.hasLimitAI(true)) await inScope(delay(2000));
    };
    await stadium
      .fetchWith('StadiumEntryAuthorizationAddPage.submit', callback)
      .catch(stadium.rejectWith)
      .finally(tellChange);
    stadium.toastSuccess('授权成功');
  }

  /** Asks first, and answers whether the person was removed. A failure has been told and rejects. */
  async remove() {
    if (!(await confirm({ title: '确定删除？', danger: true }))) return false;
    const { stadium } = rootStore;
    await stadium
      .fetchWith('StadiumEntryAuthorizationAddPage.onRemove', () =>
        inScope(authUserService.postDelete(this.id)),
      )
      .catch(stadium.rejectWith)
      .finally(tellChange);
    stadium.toastSuccess('删除成功');
    return true;
  }
}
