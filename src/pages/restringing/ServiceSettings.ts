import { Base } from 'kovan-state/Base';
import { catchUp, type FieldNames, type Saved, saving } from 'kovan-state/catchUp';
import type { Change } from 'kovan-state/change';
import { addedTo } from 'kovan-state/doubts';
import { currentScope, whileHere } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { toYuanWithFen, typedFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { compareStructural, observable, observableRef, runInAction } from 'mobx';
import { type StadiumProduct, wireBindService } from '@/stores/restringing/wireBindService';
import { amountRules } from './amountRules';

export interface TypeDraft {
  name: string;
  /** Yuan, as typed. */
  amount: string;
}

export const typeRules: Rule<TypeDraft>[] = [
  { field: 'name', test: 'required', message: '请填写绑线类型名称' },
  { field: 'name', test: ({ length }: string) => length <= 100, message: '绑线类型名称最多100字' },
  { field: 'amount', test: 'required', message: '请填写金额' },
  ...amountRules<TypeDraft>('amount', 1),
];

export async function readTypes(stadium_id: number) {
  const { data } = await wireBindService.getStadiumProductList({ stadium_id, page_size: 100 });
  return { data: data ?? [] };
}

const termsOf = (type?: StadiumProduct) => ({
  days: Number(type?.days) || 2,
  description: type?.description ?? '',
});

const typeOf = (type?: StadiumProduct) => ({ name: type?.name ?? '', cost: Number(type?.cost) || 0 });

type Edits = ReturnType<typeof termsOf> & ReturnType<typeof typeOf>;

const names: FieldNames<Edits> = {
  name: '类型',
  cost: ({ cost }) => `金额：${toYuanWithFen(cost)}元`,
  days: ({ days }) => `所需时间：${days}天`,
  description: '绑线服务说明',
};

/** What players can order: the types are saved one by one, days and description by `complete`. */
export class ServiceSettings extends Base {
  @observableRef accessor types: StadiumProduct[];
  @observable accessor days: number;
  @observable accessor description: string;
  readonly stadium_id = currentScope().venue;
  /** The id of the type whose terms show. */
  #source: number | undefined;
  /** These terms, and the type that was edited last. */
  #edits: Saved<Edits>;
  /** The type that was sent with them. */
  #sentType: number | undefined;
  /** The terms as they show while nobody has changed them here: a type takes them along, `complete` saves them. */
  #start: ReturnType<typeof termsOf>;

  constructor(types: StadiumProduct[]) {
    super();
    this.types = types;
    this.#source = types[0]?.id;
    this.#start = termsOf(types[0]);
    this.#edits = { known: { ...this.#start, ...typeOf() } };
    this.days = this.#start.days;
    this.description = this.#start.description;
  }

  get #terms() {
    return { days: this.days, description: this.description };
  }

  get isChanged() {
    return [this.#start, this.#edits.sent ?? this.#start].some(
      ({ days, description }) => !compareStructural(this.#terms, { days, description }),
    );
  }

  /** Adds a type, or changes the one that is given. */
  saveType({ name, amount }: TypeDraft, old?: StadiumProduct) {
    const { stadium_id } = this;
    const typed = { name, cost: typedFen(amount) };
    if (old)
      return this.#change(
        async () => {
          const terms = { ...typed, ...this.#terms };
          this.#sentType = old.id;
          await this.#takeAlong(terms, wireBindService.postStadiumProductEdit({ id: old.id, ...terms }));
          this.types = this.types.map((type) => (type.id === old.id ? { ...type, ...terms } : type));
        },
        { before: () => this.#catchUp(old, typed) },
      );
    const isIt = (type: StadiumProduct) => type.name === name && Number(type.cost) === typed.cost;
    const add = async () => {
      const terms = { ...typed, ...this.#terms };
      const added = wireBindService.postStadiumProductAdd({ stadium_id, ...terms });
      this.#sentType = undefined;
      const { data } = await this.#takeAlong(terms, added);
      this.types = [...this.types, data];
    };
    return this.#change(add, {
      before: () => this.#catchUp(),
      once: {
        of: 'restringing type',
        act: '添加',
        records: '绑线类型',
        ...addedTo(() => readTypes(stadium_id), isIt),
      },
    });
  }

  /** One type has the terms then, of which `complete` has still to tell the others. */
  async #takeAlong<Reply>(terms: Edits, answer: Promise<Reply>) {
    const { days, description } = this.#edits.known;
    const reply = await saving(this.#edits, terms, answer);
    this.#edits = { known: { ...terms, days, description }, sent: terms };
    return reply;
  }

  removeType({ id }: StadiumProduct) {
    return this.#change(async () => {
      await wireBindService.postStadiumProductDel(id);
      this.types = this.types.filter((type) => type.id !== id);
    });
  }

  complete() {
    const { stadium_id } = this;
    const send = () => {
      const sent = { ...this.#edits.known, ...this.#terms };
      const answer = wireBindService.postStadiumProductComplete({ stadium_id, ...this.#terms });
      return saving(this.#edits, sent, answer);
    };
    return this.#change(send, { before: () => this.#catchUp(), done: '保存成功' });
  }

  /**
   * What wasn't touched here follows what somebody else has changed: days and description, and what is `typed` of a
   * type.
   */
  async #catchUp(old?: StadiumProduct, typed = typeOf(old)) {
    const { data: types } = await whileHere(readTypes(this.stadium_id));
    const now = types.find(({ id }) => id === old?.id);
    if (old && !now) throw new Failure('该绑线类型已被删除');
    const source = this.#source ? types.find(({ id }) => id === this.#source) : types[0];
    const known = { ...this.#edits.known, ...typeOf(old) };
    const { sent = known } = this.#edits;
    const form = {
      known,
      sent: old?.id === this.#sentType ? sent : { ...sent, ...typeOf(old) },
      data: { ...this.#terms, ...typed },
    };
    // The terms of a type that is gone tell nothing.
    const terms = source ? termsOf(source) : known;
    if (!(await catchUp(form, { ...terms, ...typeOf(now) }, names))) return false;
    const { days, description, ...type } = form.data;
    const { isChanged } = this;
    Object.assign(typed, type);
    runInAction(() => Object.assign(this, { days, description }));
    this.#source = (source ?? types[0])?.id;
    this.#edits = source ? form : { known: { ...form.known, ...termsOf(types[0]) } };
    if (!isChanged) this.#start = this.#terms;
    return true;
  }

  #change(send: () => Promise<unknown>, more?: Pick<Change<unknown>, 'before' | 'done' | 'once'>) {
    const reload = async () => {
      this.types = (await readTypes(this.stadium_id)).data;
    };
    return this.sendChange('settings', { send, reload, ...more });
  }
}
