import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { compareStructural, observable, toJS } from 'mobx';
import { reloadUser } from '@/stores/accounts/profile';
import { type ReceiveAccount, receiveAccountService } from '@/stores/finance/receiveAccountService';
import { type AccountValues, type ReceiveAccountForm, valuesOf } from './forms';

const finalConfirmation = {
  title: '重要须知',
  contentText: '收款设置绑定完成后，无法自行变更，请谨慎核对； 若需变更，请联系客服',
  contentColor: 'text2',
  cancelText: '返回核对',
  confirmText: '确定继续',
};

const fetchAccount = async (venue: number) =>
  (await receiveAccountService.getAuthorizeList(venue)).data?.[0]?.data;

/**
 * State of the form that links a receiving account to the venue. That is possible only once: from then on,
 * only customer service can change the account.
 */
export class Binding extends FormBase<AccountValues> {
  @observable accessor isLocked: boolean;
  readonly form: ReceiveAccountForm;
  readonly #initial: AccountValues;
  readonly #venue = currentScope().venue;

  constructor(form: ReceiveAccountForm, savedAccount: ReceiveAccount) {
    super(valuesOf(form, savedAccount));
    this.form = form;
    this.#initial = toJS(this.data);
    this.isLocked = Boolean(Number(savedAccount.id));
  }

  /** Whether leaving the form would lose unsaved input. */
  get isChanged(): boolean {
    return !this.isLocked && !compareStructural(toJS(this.data), this.#initial);
  }

  logPress() {
    const path = ['管理功能', '智能营业', '进入收款设置', '完成收款设置'];
    log({ path, postData: this.form.logValues(this.data) });
  }

  /**
   * Links the account to the venue, after asking for confirmation. Sends nothing if the manager switches
   * venues while the dialog or WeChat is open.
   */
  async bind() {
    if (this.isLocked || !(await ifSameVenue(confirm(finalConfirmation)))) return;
    const { authorize, post } = this.form;
    const venue = this.#venue;
    let values = { ...this.data };
    await this.sendChange('bind', {
      before: async () => {
        values = { ...values, ...(await ifSameVenue(Promise.resolve(authorize?.()))) };
      },
      send: async () => ({ ...values, ...(await post(venue, values)) }),
      onSuccess: (bound) => {
        this.data = bound;
        this.isLocked = true;
      },
      successText: '绑定成功',
      reload: () => {
        // Reloads `setting_status`, which tells all other screens that the venue has an account.
        rootStore.ai.fetchStatisticsSettlement();
        reloadUser();
      },
      repeatGuard: {
        key: `account of ${venue}`,
        action: '绑定',
        shownIn: '收款设置',
        readBefore: async () => Number((await fetchAccount(venue))?.id) || 0,
        findExisting: async (earlier) => {
          const account = await fetchAccount(venue);
          // Treat the account as the result of this request only if there was none before it. If there was
          // one, a colleague may have bound it in the meantime.
          return earlier === 0 && Number(account?.id) ? valuesOf(this.form, account!) : undefined;
        },
      },
    });
  }
}
