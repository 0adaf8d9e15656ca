import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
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

/** What players can order: the types are saved one by one, days and description by `complete`. */
export class ServiceSettings extends Base {
  @observableRef accessor types: StadiumProduct[];
  @observable accessor days: number;
  @observable accessor description: string;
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
  async saveType({ name, amount }: TypeDraft, old?: StadiumProduct) {
    const terms = { name, cost: typedFen(amount), days: this.days, description: this.description };
    const add = async () => {
      const { data } = await inScope(
        wireBindService.postStadiumProductAdd({ stadium_id: currentScope().venue, ...terms }),
      );
      this.types = [...this.types, data];
    };
    const change = async ({ id }: StadiumProduct) => {
      await inScope(wireBindService.postStadiumProductEdit({ id, ...terms }));
      this.types = this.types.map((type) => (type.id === id ? { ...type, ...terms } : type));
    };
    await this.#send(() => (old ? change(old) : add()));
  }

  async removeType({ id }: StadiumProduct) {
    await this.#send(() => inScope(wireBindService.postStadiumProductDel(id)));
    this.types = this.types.filter((type) => type.id !== id);
  }

  async complete() {
    const { days, description } = this;
    const terms = { stadium_id: currentScope().venue, days, description };
    await this.#send(() => inScope(wireBindService.postStadiumProductComplete(terms)));
    this.toastSuccess('保存成功');
  }

  #send(callback: () => Promise<unknown>) {
    return this.fetchWith('settings', callback).catch(this.rejectWith);
  }
}
