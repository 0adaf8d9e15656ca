import { sendChange } from 'kovan-state/alerts';
import { catchUp, type Edited, type FieldNames, saving } from 'kovan-state/catchUp';
import type { Change } from 'kovan-state/change';
import { addedTo } from 'kovan-state/doubts';
import { RecordForm } from 'kovan-state/RecordForm';
import { currentScope, whileHere } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { toYuanWithFen, typedFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { broughtUp } from 'kovan-util/versions';
import { compareStructural, observableRef, toJS } from 'mobx';
import { type StadiumProduct, wireBindService } from '@/stores/restringing/wireBindService';
import { amountRules } from './amountRules';

export const savingSettings = 'restringing.settings';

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

type Terms = ReturnType<typeof termsOf>;
type Type = ReturnType<typeof typeOf>;

const termNames: FieldNames<Terms> = {
  days: ({ days }) => `所需时间：${days}天`,
  description: '绑线服务说明',
};
const typeNames: FieldNames<Type> = {
  name: '类型',
  cost: ({ cost }) => `金额：${toYuanWithFen(cost)}元`,
};

/** What players can order: the types are saved one by one, days and description by `complete`. */
export class ServiceSettings extends RecordForm<Terms> {
  @observableRef accessor types: StadiumProduct[];
  readonly stadium_id = currentScope().venue;
  /** The id of the type whose terms show. */
  #source: number | undefined;
  /** The types that were changed here, by their id. */
  readonly #edits = new Map<number, Edited<Type>>();
  /** A type has taken changed terms along, which the others may still lack. */
  #isTaken = false;

  constructor(types: StadiumProduct[]) {
    super(termsOf(types[0]));
    this.types = types;
    this.#source = types[0]?.id;
  }

  /** What every type has is saved, though nobody has tapped 完成. */
  override get isChanged() {
    const { types, sent, data } = this;
    const held = [...types.map(termsOf), sent ?? data];
    const isSaved = types.length > 0 && held.every((terms) => compareStructural(terms, toJS(data)));
    return (this.#isTaken || super.isChanged) && !isSaved;
  }

  /** Adds a type, or changes the one that is given. */
  saveType({ name, amount }: TypeDraft, old?: StadiumProduct) {
    const typed = { name, cost: typedFen(amount) };
    return old ? this.#editType(typed, old) : this.#addType(typed);
  }

  #editType(typed: Type, old: StadiumProduct) {
    const { id } = old;
    const form: Edited<Type> = { ...this.#edits.get(id), known: typeOf(old), data: typed };
    const edit = async () => {
      this.#edits.set(id, form);
      const type = { ...form.data, ...toJS(this.data) };
      await this.#takingAlong(
        saving(form, form.data, wireBindService.postStadiumProductEdit({ id, ...type })),
      );
      this.types = this.types.map((one) => (one.id === id ? { ...one, ...type } : one));
    };
    return this.#change(edit, { before: () => this.#follow(id, form) });
  }

  #addType(typed: Type) {
    const { stadium_id } = this;
    const isIt = (type: StadiumProduct) => type.name === typed.name && Number(type.cost) === typed.cost;
    const add = async () => {
      const type = { ...typed, ...toJS(this.data) };
      const { data } = await this.#takingAlong(
        wireBindService.postStadiumProductAdd({ stadium_id, ...type }),
      );
      this.types = [...this.types, data];
    };
    return this.#change(add, {
      before: () => this.#follow(),
      once: {
        of: `restringing type ${stadium_id}`,
        act: '添加',
        records: '绑线类型',
        ...addedTo(() => readTypes(stadium_id), isIt),
      },
    });
  }

  removeType({ id }: StadiumProduct) {
    return this.#change(async () => {
      await wireBindService.postStadiumProductDel(id);
      this.types = this.types.filter((type) => type.id !== id);
      const [next] = this.types;
      if (next && id === this.#source) this.#show(next);
    });
  }

  complete() {
    const { stadium_id } = this;
    const send = async () => {
      await this.saving(wireBindService.postStadiumProductComplete({ stadium_id, ...this.data }));
      this.#isTaken = false;
    };
    return this.#change(send, { before: () => this.#follow(), done: '保存成功' });
  }

  /** The type whose terms showed is gone: those of the next one show, but for what was changed here. */
  #show(type: StadiumProduct) {
    const known = termsOf(type);
    this.#source = type.id;
    Object.assign(this, { data: broughtUp(this.known, toJS(this.data), known), known, sent: undefined });
  }

  /** Around the request of a type: from then on it may have the terms as they stand here. */
  async #takingAlong<Reply>(answer: Promise<Reply>): Promise<Reply> {
    const wasTaken = this.#isTaken;
    this.#isTaken = this.isChanged;
    this.sent = toJS(this.data);
    try {
      return await answer;
    } catch (cause) {
      if (isRefusal(cause)) {
        this.#isTaken = wasTaken;
        this.sent = undefined;
      }
      throw cause;
    }
  }

  /** What wasn't touched here follows what somebody else has changed: in the type of that id, and in the terms. */
  async #follow(id?: number, form?: Edited<Type>) {
    const { data: types } = await whileHere(readTypes(this.stadium_id));
    if (form) {
      const now = types.find((type) => type.id === id);
      if (!now) throw new Failure('该绑线类型已被删除');
      if (!(await catchUp(form, typeOf(now), typeNames))) return false;
    }
    const source = types.find((type) => type.id === this.#source) ?? types[0];
    this.#source = source?.id;
    if (source) return this.catchUp(termsOf(source), termNames);
    // The terms of a type that is gone tell nothing.
    Object.assign(this, { known: termsOf(), sent: undefined });
    return true;
  }

  #change(send: () => Promise<unknown>, more?: Pick<Change<unknown>, 'before' | 'done' | 'once'>) {
    const reload = async () => {
      this.types = (await readTypes(this.stadium_id)).data;
    };
    // Not the form's own: a type that is saved leaves the terms unsaved.
    return sendChange(savingSettings, { send, reload, ...more });
  }
}
