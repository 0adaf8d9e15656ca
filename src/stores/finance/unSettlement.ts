import { currentScope, inScope, whileHere } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { yuanToFen } from 'kovan-util/money';
import { observableRef, runInAction, when } from 'mobx';
import { turnoverService } from '../home/turnoverService';
import { DateRangeStore } from './DateRangeStore';
import type { TurnoverFigures } from './incomeTypes';
import { sendTransfer, tellNewAmount } from './sendTransfer';
import type { SettlementAddRequest } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    unSettlement: UnSettlementStore;
  }
}

/** The month's turnover, and the request to settle it to the manager's bank card. */
export class UnSettlementStore extends DateRangeStore {
  @observableRef accessor loaded: { from: string; figures: TurnoverFigures } | undefined;
  /** A request has failed. */
  #isInDoubt = false;
  /** Maybe only on its way back. */
  #mayBeSent = false;
  #turn = 0;

  /** Nothing until they are known, and again once their month is over. */
  get figures(): TurnoverFigures | undefined {
    return this.loaded?.from === this.from ? this.loaded.figures : undefined;
  }

  /** In fen: what the confirmation shows is what it sends. */
  get earning(): number | undefined {
    return this.figures && (yuanToFen(this.figures.ground_time) || 0);
  }

  /** What stands in the way of the request. */
  get missing(): string | undefined {
    if (!(Number(this.earning) > 0)) return '暂无入账金额';
    return this.rootStore.stadiumManagerBank.info.card_no ? undefined : '请先添加银行卡';
  }

  /** The caller tells a failure. */
  async fetchInfo(): Promise<void> {
    const [turn, { from }] = [++this.#turn, this.range];
    const { data } = await inScope(turnoverService.getTurnoverFromTo(this.params(true)));
    runInAction(() => {
      if (turn === this.#turn) this.loaded = { from, figures: data ?? {} };
    });
  }

  /** Whether the manager has a bank card; the servers are asked before the answer is no. */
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
            this.#isInDoubt = true;
            this.#mayBeSent ||= !isRefusal(cause);
          }
          throw cause;
        }
      },
      after: () => {
        if (!isSameVenue()) return;
        this.resetVenue();
        canSettlement.reset();
      },
      done: '结算申请成功',
      reload: () => {
        if (!isSameVenue()) return;
        ai.fetchStatisticsSettlement();
        return this.fetchInfo();
      },
      once: { of: `settlement ${venue} ${this.from}`, act: '结算', records: '历史账单' },
    });
    nav.reset('SettlementSuccess');
  }

  override resetVenue() {
    this.#turn++;
    this.loaded = undefined;
    this.#isInDoubt = false;
    this.#mayBeSent = false;
  }

  async #check() {
    // A link opens these pages for everybody, but not everybody may move the venue's money.
    if (!(await inScope(this.rootStore.permission.allows('stadium-settlement')))) throw new Failure();
    if (this.#isInDoubt) await this.#confirmAmount();
    if (this.missing) throw new Failure(this.missing);
  }

  /** A second try goes out only for the very amount that the manager has agreed to. */
  async #confirmAmount() {
    const agreed = this.earning;
    await whileHere(this.fetchInfo());
    if (this.earning === agreed) return;
    tellNewAmount('入账金额已更新', this.#mayBeSent ? '历史账单' : undefined);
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
