import { sendChange } from 'kovan-state/alerts';
import { catchUp, type EditedRecord, type FieldLabels, saving } from 'kovan-state/catchUp';
import type { Change } from 'kovan-state/change';
import { RecordForm } from 'kovan-state/RecordForm';
import { newRowGuard } from 'kovan-state/repeatGuard';
import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { mergeEdits } from 'kovan-util/mergeEdits';
import { toYuanWithFen, typedYuanToFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { compareStructural, observableRef, toJS } from 'mobx';
import { type StadiumProduct, wireBindService } from '@/stores/restringing/wireBindService';
import { amountRules } from './amountRules';

export const saveSettingsAction = 'restringing.settings';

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

const typeFieldsOf = (type?: StadiumProduct) => ({ name: type?.name ?? '', cost: Number(type?.cost) || 0 });

type Terms = ReturnType<typeof termsOf>;
type Type = ReturnType<typeof typeFieldsOf>;

const termLabels: FieldLabels<Terms> = {
  days: ({ days }) => `所需时间：${days}天`,
  description: '绑线服务说明',
};
const typeLabels: FieldLabels<Type> = {
  name: '类型',
  cost: ({ cost }) => `金额：${toYuanWithFen(cost)}元`,
};

/**
 * Settings of the restringing service: the restringing types that players can order, and the service terms
 * (`days` and `description`), which apply to all types. Each type is saved on its own, together with the
 * terms. `complete` saves the terms for all types.
 */
export class ServiceSettings extends RecordForm<Terms> {
  @observableRef accessor types: StadiumProduct[];
  readonly stadium_id = currentScope().venue;
  /**
   * Id of the restringing type from which the shown service terms were read. The servers repeat the terms in
   * every type.
   */
  #source: number | undefined;
  /** The restringing types that were changed in this form, by id. */
  readonly #editedTypes = new Map<number, EditedRecord<Type>>();
  /**
   * Whether changed service terms were saved with only one restringing type, so that the other types may
   * still lack them.
   */
  #hasPartlySavedTerms = false;

  constructor(types: StadiumProduct[]) {
    super(termsOf(types[0]));
    this.types = types;
    this.#source = types[0]?.id;
  }

  /**
   * Whether leaving would lose changes. The service terms count as saved once every restringing type has
   * them, even if the manager hasn't tapped 完成.
   */
  override get isChanged() {
    const { types, sent, data } = this;
    const serverTerms = [...types.map(termsOf), sent ?? data];
    const isSaved = types.length > 0 && serverTerms.every((terms) => compareStructural(terms, toJS(data)));
    return (this.#hasPartlySavedTerms || super.isChanged) && !isSaved;
  }

  /** Adds a restringing type, or changes `old` if it is given. */
  saveType({ name, amount }: TypeDraft, old?: StadiumProduct) {
    const typed = { name, cost: typedYuanToFen(amount) };
    return old ? this.#editType(typed, old) : this.#addType(typed);
  }

  #editType(typed: Type, old: StadiumProduct) {
    const { id } = old;
    const form: EditedRecord<Type> = { ...this.#editedTypes.get(id), known: typeFieldsOf(old), data: typed };
    const edit = async () => {
      this.#editedTypes.set(id, form);
      const type = { ...form.data, ...toJS(this.data) };
      await this.#trackSentTerms(
        saving(form, form.data, wireBindService.postStadiumProductEdit({ id, ...type })),
      );
      this.types = this.types.map((one) => (one.id === id ? { ...one, ...type } : one));
    };
    return this.#change(edit, { before: () => this.#mergeLatest(id, form) });
  }

  #addType(typed: Type) {
    const { stadium_id } = this;
    const matches = (type: StadiumProduct) => type.name === typed.name && Number(type.cost) === typed.cost;
    const add = async () => {
      const type = { ...typed, ...toJS(this.data) };
      const { data } = await this.#trackSentTerms(
        wireBindService.postStadiumProductAdd({ stadium_id, ...type }),
      );
      this.types = [...this.types, data];
    };
    return this.#change(add, {
      before: () => this.#mergeLatest(),
      repeatGuard: {
        key: `restringing type ${stadium_id}`,
        action: '添加',
        shownIn: '绑线类型',
        ...newRowGuard(() => readTypes(stadium_id), matches),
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
      this.#hasPartlySavedTerms = false;
    };
    return this.#change(send, { before: () => this.#mergeLatest(), successText: '保存成功' });
  }

  /** Takes the service terms from `type` instead of a deleted restringing type. Keeps unsaved changes. */
  #show(type: StadiumProduct) {
    const known = termsOf(type);
    this.#source = type.id;
    Object.assign(this, { data: mergeEdits(this.known, toJS(this.data), known), known, sent: undefined });
  }

  /**
   * Wraps a request that saves a restringing type. The request also contains the service terms, so they are
   * marked as sent, too, unless the servers refuse the request.
   */
  async #trackSentTerms<Reply>(request: Promise<Reply>): Promise<Reply> {
    const hadPartlySavedTerms = this.#hasPartlySavedTerms;
    this.#hasPartlySavedTerms = this.isChanged;
    this.sent = toJS(this.data);
    try {
      return await request;
    } catch (cause) {
      if (isRefusal(cause)) {
        this.#hasPartlySavedTerms = hadPartlySavedTerms;
        this.sent = undefined;
      }
      throw cause;
    }
  }

  /**
   * Loads the latest settings before a save and merges them into the form: the service terms and, if `form`
   * is given, the restringing type `id`. Fields that weren't edited here take the latest value.
   */
  async #mergeLatest(id?: number, form?: EditedRecord<Type>) {
    const { data: types } = await ifSameScreen(readTypes(this.stadium_id));
    if (form) {
      const now = types.find((type) => type.id === id);
      if (!now) throw new Failure('该绑线类型已被删除');
      if (!(await catchUp(form, typeFieldsOf(now), typeLabels))) return false;
    }
    const source = types.find((type) => type.id === this.#source) ?? types[0];
    this.#source = source?.id;
    if (source) return this.catchUp(termsOf(source), termLabels);
    // The servers have no restringing types, and therefore no service terms. Compare the form with the
    // default terms from now on.
    Object.assign(this, { known: termsOf(), sent: undefined });
    return true;
  }

  #change(
    send: () => Promise<unknown>,
    more?: Pick<Change<unknown>, 'before' | 'successText' | 'repeatGuard'>,
  ) {
    const reload = async () => {
      this.types = (await readTypes(this.stadium_id)).data;
    };
    // Don't use the form's own `sendChange`: it would mark the service terms as saved whenever a restringing
    // type is saved.
    return sendChange(saveSettingsAction, { send, reload, ...more });
  }
}
