import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { compareStructural, observable, toJS } from 'mobx';
import { reloadUser } from '@/stores/accounts/profile';
import { type ReceiveAccount, receiveAccountService } from '@/stores/finance/receiveAccountService';
import { type AccountValues, type ReceiveAccountForm, valuesOf } from './forms';

const lastQuestion = {
  title: '重要须知',
  contentText: '收款设置绑定完成后，无法自行变更，请谨慎核对； 若需变更，请联系客服',
  contentColor: 'text2',
  cancelText: '返回核对',
  confirmText: '确定继续',
};

const heldBy = async (venue: number) => (await receiveAccountService.getAuthorizeList(venue)).data?.[0]?.data;

/** One visit to a form. An account is bound once; from then on only customer service changes it. */
export class Binding extends FormBase<AccountValues> {
  @observable accessor isLocked: boolean;
  readonly form: ReceiveAccountForm;
  readonly #first: AccountValues;
  readonly #venue = currentScope().venue;

  constructor(form: ReceiveAccountForm, held: ReceiveAccount) {
    super(valuesOf(form, held));
    this.form = form;
    this.#first = toJS(this.data);
    this.isLocked = Boolean(Number(held.id));
  }

  /** Whether leaving loses something. */
  get isChanged(): boolean {
    return !this.isLocked && !compareStructural(toJS(this.data), this.#first);
  }

  logPress() {
    const path = ['管理功能', '智能营业', '进入收款设置', '完成收款设置'];
    log({ path, postData: this.form.logged(this.data) });
  }

  /** The question and WeChat take their time: when another venue is chosen meanwhile, nothing is sent. */
  async bind() {
    if (this.isLocked || !(await inScope(confirm(lastQuestion)))) return;
    const { consent, post } = this.form;
    const venue = this.#venue;
    let values = { ...this.data };
    await this.sendChange('bind', {
      before: async () => {
        values = { ...values, ...(await inScope(Promise.resolve(consent?.()))) };
      },
      send: async () => ({ ...values, ...(await post(venue, values)) }),
      after: (bound) => {
        this.data = bound;
        this.isLocked = true;
      },
      done: '绑定成功',
      reload: () => {
        // Its `setting_status` is how all other screens learn of the account.
        rootStore.ai.fetchStatisticsSettlement();
        reloadUser();
      },
      once: {
        of: `account of ${venue}`,
        act: '绑定',
        records: '收款设置',
        earlier: async () => Number((await heldBy(venue))?.id) || 0,
        found: async (earlier) => {
          const held = await heldBy(venue);
          // A colleague may have bound another account before.
          return earlier === 0 && Number(held?.id) ? valuesOf(this.form, held!) : undefined;
        },
      },
    });
  }
}
