import { currentScope, whileHere } from 'kovan-state/scope';
import { Failure, handled, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { withDefaults } from 'kovan-util/service';
import { observable, observableRef } from 'mobx';
import { settlementService } from '../orders/settlementService';
import type { SettleType } from './codes';
import { SettlementStatementStore } from './SettlementStatementStore';
import { isBlocked, offerRemedy, tellFailedCheck } from './settlementCheck';
import type { SettlementPreview, SettlementStatement } from './types';

const settlementDefaults: SettlementPreview = { bank_id: 0, bank_name: '', card_no: '', payee_name: '' };

const noData = '获取数据失败';

/** What is read before money moves: the statement that isn't settled yet, the servers' leave, and the payee. */
export class OpenStatement extends SettlementStatementStore {
  /** Owed by the venue. */
  @observable accessor unsettle_money = 0;
  /** The servers have allowed its transfer. */
  @observable accessor isChecked = false;
  @observableRef accessor preview = settlementDefaults;
  @observableRef accessor previewFailure: Failure | undefined;
  #previewing: Promise<SettlementPreview> | undefined;

  get hasPreview(): boolean {
    return this.preview !== settlementDefaults;
  }

  /** Names the receipt for the fees of that period. */
  protected feesOf(start = this.date_from): string {
    return `settlement-fees-${currentScope().venue}-${start}`;
  }

  /** WeChat has the fees, and the servers haven't heard of it yet. */
  get areFeesPaid(): boolean {
    return this.rootStore.receipts.has(this.feesOf());
  }

  override reset() {
    super.reset();
    this.unsettle_money = 0;
    this.isChecked = false;
    this.preview = settlementDefaults;
    this.previewFailure = undefined;
    this.#previewing = undefined;
  }

  fetchInfo(): Promise<SettlementStatement> {
    return this.load(this.read, this.take);
  }

  protected async read(): Promise<SettlementStatement> {
    const { data } = await settlementService.getSettlementInfoDetail(currentScope().venue, 0);
    if (!data) throw new Failure(noData);
    await this.rootStore.receipts.restore(this.feesOf(data.settle_start_time));
    return data;
  }

  protected take(statement: SettlementStatement) {
    this.setList(statement.items ?? []);
    this.date_from = statement.settle_start_time ?? '';
    this.date_end = statement.settle_end_time ?? '';
    this.unsettle_money = Number(statement.unsettle_money) || 0;
    this.settle_money = Number(statement.settle_money) || 0;
    this.pure_earning = this.settle_money || Number(statement.pure_earning) || 0;
    this.settle_type = (Number(statement.settle_type) || 0) as SettleType;
    this.isLoaded = true;
    if (this.unsettle_money <= 0) this.rootStore.receipts.drop(this.feesOf());
  }

  /** Drops an answer that comes when the store holds another statement, or that of another venue. */
  protected forStatement<T>(answer: Promise<T>): Promise<T> {
    return whileAsked(() => this.turn, answer);
  }

  /** Rejects when the venue may not settle now; the manager has been told why. */
  checkCanSettlement(more: { money?: number } = {}): Promise<true> {
    const callback = async () => {
      const request = settlementService.getSettlementCheck(currentScope().venue, more);
      const { data } = await whileHere(this.forStatement(request)).catch((failure: Failure) => {
        tellFailedCheck(failure);
        throw failure;
      });
      this.isChecked = !isBlocked(data);
      if (!data || this.isChecked) return true as const;
      offerRemedy(data);
      throw new Failure();
    };
    return this.fetchWith('checkCanSettlement', { message: '加载中', callback });
  }

  /** Joins a request that still runs. The caller tells a failure. */
  fetchPreview(): Promise<SettlementPreview> {
    this.#previewing ??= handled(this.#loadPreview());
    return this.#previewing;
  }

  async #loadPreview() {
    const { turn } = this;
    this.preview = settlementDefaults;
    this.previewFailure = undefined;
    try {
      const request = settlementService.getPreviewSettlementInfo(currentScope().venue);
      const { data } = await this.forStatement(request);
      if (!data?.payee_name && !data?.card_no && !data?.bank_name) throw new Failure(noData);
      this.preview = withDefaults(settlementDefaults, data);
      return this.preview;
    } catch (cause) {
      if (turn === this.turn) this.previewFailure = Failure.from(cause);
      throw cause;
    } finally {
      if (turn === this.turn) this.#previewing = undefined;
    }
  }

  /** Waits for a preview that still loads, and asks once more for one that has failed. */
  protected async needPreview() {
    if (this.#previewing) await this.forStatement(quietly(this.#previewing));
    if (!this.hasPreview) await this.fetchPreview();
  }
}
