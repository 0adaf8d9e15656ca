import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { Failure, ignoreFailure, markHandled } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { withDefaults } from 'kovan-util/service';
import { observable, observableRef } from 'mobx';
import { settlementService } from '../orders/settlementService';
import type { SettleType } from './codes';
import { SettlementStatementStore } from './SettlementStatementStore';
import { isBlocked, offerRequiredAction, showCheckFailure } from './settlementCheck';
import type { SettlementPreview, SettlementStatement } from './types';

const settlementDefaults: SettlementPreview = { bank_id: 0, bank_name: '', card_no: '', payee_name: '' };

const loadFailedText = '获取数据失败';

/**
 * Everything that has to be loaded before the venue's money is transferred to it: the statement that isn't
 * settled yet, the servers' permission and the payee.
 */
export class OpenStatement extends SettlementStatementStore {
  /** The fees that the venue owes, in fen. */
  @observable accessor unsettle_money = 0;
  /** Whether the servers have allowed the transfer. */
  @observable accessor isChecked = false;
  @observableRef accessor preview = settlementDefaults;
  @observableRef accessor previewFailure: Failure | undefined;
  #previewRequest: Promise<SettlementPreview> | undefined;

  get hasPreview(): boolean {
    return this.preview !== settlementDefaults;
  }

  /** Returns the key in `receipts` for the fees of the period that begins at `start`. */
  protected feeReceiptKey(start = this.date_from): string {
    return `settlement-fees-${currentScope().venue}-${start}`;
  }

  /** Whether the fees have been paid through WeChat, but the servers don't know about it yet. */
  get areFeesPaid(): boolean {
    return this.rootStore.receipts.has(this.feeReceiptKey());
  }

  override reset() {
    super.reset();
    this.unsettle_money = 0;
    this.isChecked = false;
    this.preview = settlementDefaults;
    this.previewFailure = undefined;
    this.#previewRequest = undefined;
  }

  fetchInfo(): Promise<SettlementStatement> {
    return this.load(this.read, this.take);
  }

  protected async read(): Promise<SettlementStatement> {
    const { data } = await settlementService.getSettlementInfoDetail(currentScope().venue, 0);
    if (!data) throw new Failure(loadFailedText);
    await this.rootStore.receipts.restore(this.feeReceiptKey(data.settle_start_time));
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
    if (this.unsettle_money <= 0) this.rootStore.receipts.drop(this.feeReceiptKey());
  }

  /**
   * Rejects without a message if the store has switched to another statement or venue by the time the
   * response arrives.
   */
  protected ifSameStatement<T>(promise: Promise<T>): Promise<T> {
    return ifUnchanged(() => this.resetCount, promise);
  }

  /**
   * Asks the servers whether the venue's statement may be settled now. Rejects if it may not, after showing
   * the reason.
   */
  checkCanSettlement(more: { money?: number } = {}): Promise<true> {
    const callback = async () => {
      const request = settlementService.getSettlementCheck(currentScope().venue, more);
      const { data } = await ifSameScreen(this.ifSameStatement(request)).catch((failure: Failure) => {
        showCheckFailure(failure);
        throw failure;
      });
      this.isChecked = !isBlocked(data);
      if (!data || this.isChecked) return true as const;
      offerRequiredAction(data);
      throw new Failure();
    };
    return this.fetchWith('checkCanSettlement', { message: '加载中', callback });
  }

  /**
   * Loads the payee. Calls during a running request share its response. The caller has to report failures.
   */
  fetchPreview(): Promise<SettlementPreview> {
    this.#previewRequest ??= markHandled(this.#loadPreview());
    return this.#previewRequest;
  }

  async #loadPreview() {
    const { resetCount } = this;
    this.preview = settlementDefaults;
    this.previewFailure = undefined;
    try {
      const request = settlementService.getPreviewSettlementInfo(currentScope().venue);
      const { data } = await this.ifSameStatement(request);
      if (!data?.payee_name && !data?.card_no && !data?.bank_name) throw new Failure(loadFailedText);
      this.preview = withDefaults(settlementDefaults, data);
      return this.preview;
    } catch (cause) {
      if (resetCount === this.resetCount) this.previewFailure = Failure.from(cause);
      throw cause;
    } finally {
      if (resetCount === this.resetCount) this.#previewRequest = undefined;
    }
  }

  /** Makes sure that the payee is loaded: waits for a running request, and tries again after a failed one. */
  protected async ensurePreview() {
    if (this.#previewRequest) await this.ifSameStatement(ignoreFailure(this.#previewRequest));
    if (!this.hasPreview) await this.fetchPreview();
  }
}
