import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { observable } from 'mobx';
import { reloadUser } from '@/stores/accounts/profile';
import type { ReceiveAccount } from '@/stores/finance/receiveAccountService';
import { type AccountValues, type ReceiveAccountForm, valuesOf } from './forms';

const lastQuestion = {
  title: '重要须知',
  contentText: '收款设置绑定完成后，无法自行变更，请谨慎核对； 若需变更，请联系客服',
  contentColor: 'text2',
  cancelText: '返回核对',
  confirmText: '确定继续',
};

/** One visit to a form. An account is bound once; from then on only customer service changes it. */
export class Binding extends FormBase<AccountValues> {
  @observable accessor isLocked: boolean;
  readonly form: ReceiveAccountForm;
  readonly #venue = currentScope().venue;

  constructor(form: ReceiveAccountForm, held: ReceiveAccount) {
    super(valuesOf(form, held));
    this.form = form;
    this.isLocked = Boolean(Number(held.id));
  }

  logPress() {
    const path = ['管理功能', '智能营业', '进入收款设置', '完成收款设置'];
    log({ path, postData: this.form.logged(this.data) });
  }

  /** The question and WeChat take their time: when another venue is chosen meanwhile, nothing is sent. */
  bind() {
    return this.baseFetch('bind', async () => {
      if (this.isLocked || !(await inScope(confirm(lastQuestion)))) return;
      await this.#send({ ...this.data }).catch(this.rejectWith);
    });
  }

  async #send(values: AccountValues) {
    const { ai } = rootStore;
    const { consent, post, channel } = this.form;
    const given = consent && (await inScope(consent()));
    this.toastLoadingShort();
    const answered = await inScope(post(this.#venue, { ...values, ...given }));
    // Its `setting_status` is how all other screens learn of the account.
    await inScope(ai.fetchStatisticsSettlement());
    if (channel !== 'bank') reloadUser();
    this.toastSuccess('绑定成功');
    this.lock({ ...values, ...answered });
  }

  private lock(values: AccountValues) {
    this.data = values;
    this.isLocked = true;
  }
}
