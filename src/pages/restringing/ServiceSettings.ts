import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { addedTo } from 'kovan-state/doubts';
import { currentScope } from 'kovan-state/scope';
import { typedFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { observable, observableRef } from 'mobx';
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

/** What players can order: the types are saved one by one, days and description by `complete`. */
export class ServiceSettings extends Base {
  @observableRef accessor types: StadiumProduct[];
  @observable accessor days: number;
  @observable accessor description: string;
  readonly stadium_id = currentScope().venue;
  readonly #saved: string;

  constructor(types: StadiumProduct[]) {
    super();
    const [first] = types;
    this.types = types;
    this.days = Number(first?.days) || 2;
    this.description = first?.description ?? '';
    this.#saved = this.#terms;
  }

  get #terms() {
    return JSON.stringify([this.days, this.description]);
  }

  get isChanged() {
    return this.#terms !== this.#saved;
  }

  /** Adds a type, or changes the one that is given. */
  saveType({ name, amount }: TypeDraft, old?: StadiumProduct) {
    const { stadium_id } = this;
    const terms = { name, cost: typedFen(amount), days: this.days, description: this.description };
    if (old)
      return this.#change(async () => {
        await wireBindService.postStadiumProductEdit({ id: old.id, ...terms });
        this.types = this.types.map((type) => (type.id === old.id ? { ...type, ...terms } : type));
      });
    const isIt = (type: StadiumProduct) => type.name === name && Number(type.cost) === terms.cost;
    const add = async () => {
      const { data } = await wireBindService.postStadiumProductAdd({ stadium_id, ...terms });
      this.types = [...this.types, data];
    };
    return this.#change(add, {
      once: {
        of: 'restringing type',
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
    });
  }

  complete() {
    const { stadium_id, days, description } = this;
    const terms = { stadium_id, days, description };
    return this.#change(() => wireBindService.postStadiumProductComplete(terms), { done: '保存成功' });
  }

  #change(send: () => Promise<unknown>, more?: Pick<Change<unknown>, 'done' | 'once'>) {
    const reload = async () => {
      this.types = (await readTypes(this.stadium_id)).data;
    };
    return this.sendChange('settings', { send, reload, ...more });
  }
}
