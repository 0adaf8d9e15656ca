import { currentScope, ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { yuanToFen } from 'kovan-util/money';
import { observableRef, runInAction, when } from 'mobx';
import { turnoverService } from '../home/turnoverService';
import { DateRangeStore } from './DateRangeStore';
import type { TurnoverFigures } from './incomeTypes';
import { sendTransfer, showNewAmount } from './sendTransfer';
import type { SettlementAddRequest } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    unSettlement: UnSettlementStore;
  }
}

/** The current month's turnover, and the request to transfer it to the manager's bank card. */
export class UnSettlementStore extends DateRangeStore {
  @observableRef accessor loaded: { from: string; figures: TurnoverFigures } | undefined;
  /** Whether a transfer request has failed. The amount is then checked again before the next request. */
  #hasFailedAttempt = false;
  /** Whether a transfer request that seemed to fail may have succeeded, with only its response lost. */
  #mayHaveSucceeded = false;
  #latestRequestId = 0;

  /** The current month's turnover. `undefined` until it has loaded, and again once that month is over. */
  get figures(): TurnoverFigures | undefined {
    return this.loaded?.from === this.from ? this.loaded.figures : undefined;
  }

  /** Amount to settle, in fen. The manager confirms this amount, and exactly this amount is sent. */
  get earning(): number | undefined {
    return this.figures && (yuanToFen(this.figures.ground_time) || 0);
  }

  /** Why the transfer can't be requested, or `undefined` if it can. */
  get missing(): string | undefined {
    if (!(Number(this.earning) > 0)) return '暂无入账金额';
    return this.rootStore.stadiumManagerBank.info.card_no ? undefined : '请先添加银行卡';
  }

  /** Loads the turnover. The caller has to report failures. */
  async fetchInfo(): Promise<void> {
    const [requestId, { from }] = [++this.#latestRequestId, this.range];
    const { data } = await ifSameVenue(turnoverService.getTurnoverFromTo(this.params(true)));
    runInAction(() => {
      if (requestId === this.#latestRequestId) this.loaded = { from, figures: data ?? {} };
    });
  }

  /**
   * Resolves to true if the manager has added a bank card. If the app doesn't know of one, it asks the
   * servers first.
   */
  async hasPayee(): Promise<boolean> {
    const accounts = this.rootStore.stadiumManagerBank;
    await when(() => !accounts.loading('fetchManagerBankList'));
    if (!accounts.has_bank) await accounts.fetchManagerBankList();
    return accounts.has_bank;
  }

  async submit(): Promise<void> {
    const { canSettlement, ai, nav } = this.rootStore;
    const { venue } = currentScope();
    const isSameVenue = () => venue === currentScope().venue;
    let request: SettlementAddRequest;
    await this.sendChange('submit', {
      message: '正在提交中...',
      before: async () => {
        await this.#check();
        request = this.#request();
      },
      send: async () => {
        try {
          await sendTransfer(request);
        } catch (cause) {
          if (isSameVenue()) {
            this.#hasFailedAttempt = true;
            this.#mayHaveSucceeded ||= !isRefusal(cause);
          }
          throw cause;
        }
      },
      onSuccess: () => {
        if (!isSameVenue()) return;
        this.resetVenue();
        canSettlement.reset();
      },
      successText: '结算申请成功',
      reload: () => {
        if (!isSameVenue()) return;
        ai.fetchStatisticsSettlement();
        return this.fetchInfo();
      },
      repeatGuard: { key: `settlement ${venue} ${this.from}`, action: '结算', shownIn: '历史账单' },
    });
    nav.reset('SettlementSuccess');
  }

  override resetVenue() {
    this.#latestRequestId++;
    this.loaded = undefined;
    this.#hasFailedAttempt = false;
    this.#mayHaveSucceeded = false;
  }

  async #check() {
    // Check the permission: anybody can open these pages through a link, but not everybody may transfer the
    // venue's money.
    if (!(await ifSameVenue(this.rootStore.permission.allows('stadium-settlement')))) throw new Failure();
    if (this.#hasFailedAttempt) await this.#confirmAmount();
    if (this.missing) throw new Failure(this.missing);
  }

  /**
   * Reloads the amount after a failed request. Throws if it differs from the amount that the manager has
   * agreed to, so that no other amount is sent.
   */
  async #confirmAmount() {
    const agreedAmount = this.earning;
    await ifSameScreen(this.fetchInfo());
    if (this.earning === agreedAmount) return;
    showNewAmount('入账金额已更新', this.#mayHaveSucceeded ? '历史账单' : undefined);
    throw new Failure();
  }

  #request() {
    const { card_name = '', bank_id, card_no = '' } = this.rootStore.stadiumManagerBank.info;
    const { from, to } = this.range;
    return {
      stadium_id: currentScope().venue,
      date_from: from,
      date_end: to,
      settle_day: from,
      earning: Number(this.earning),
      fee: 0,
      payee_name: card_name,
      payee_bank_id: Number(bank_id) || 0,
      payee_bank_card_no: card_no,
    };
  }
}
