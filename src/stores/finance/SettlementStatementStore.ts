import { Base } from 'kovan-state/Base';
import { today } from 'kovan-util/clock';
import { isoDate } from 'kovan-util/date';
import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { observable, observableRef, runInAction } from 'mobx';
import { type SettleType, settleTypes } from './codes';
import type { SettlementStatementItem } from './types';

/** The lines of a statement and its totals, in fen. */
export class SettlementStatementStore<Line = SettlementStatementItem> extends Base<object, Line> {
  /** While this is false, the totals are unknown, not 0. */
  @observable accessor isLoaded = false;
  @observableRef accessor failure: Failure | undefined;
  /**
   * The amount to transfer, or that was transferred: `settle_money` or, if that is 0, the earnings as the
   * servers calculated them.
   */
  @observable accessor pure_earning = 0;
  /** `settle_money` as the servers sent it: the amount due to the venue, or 0 if they leave it out. */
  @observable accessor settle_money = 0;
  @observable accessor settle_type: SettleType = settleTypes.bank;
  /** Start and end of the period, in the servers' format. */
  @observable accessor date_from = '';
  @observable accessor date_end = '';
  /**
   * Number of resets. Responses to requests that were sent before the last reset are dropped, because they
   * belong to another statement.
   */
  @observable protected accessor resetCount = 0;

  get from_at(): string {
    return isoDate(this.date_from) || today();
  }
  get end_at(): string {
    return isoDate(this.date_end) || today();
  }

  /** Whether nothing has been requested since the last reset. */
  protected get isBlank(): boolean {
    return !this.isLoaded && !this.failure && !this.loading(`getInfo ${this.resetCount}`);
  }

  reset() {
    this.resetCount++;
    this.isLoaded = false;
    this.failure = undefined;
    this.pure_earning = 0;
    this.settle_money = 0;
    this.date_from = '';
    this.date_end = '';
    this.setList();
  }

  /** Resets the store and loads it again. The response to an earlier load is dropped. */
  protected load<Data>(request: () => Promise<Data>, take: (data: Data) => void): Promise<Data> {
    this.reset();
    const { resetCount } = this;
    const callback = async () => {
      try {
        const data = await ifUnchanged(() => this.resetCount, request());
        runInAction(() => take(data));
        return data;
      } catch (cause) {
        if (resetCount === this.resetCount) this.failure = Failure.from(cause);
        return this.rejectWith(cause);
      }
    };
    return this.fetchWith(`getInfo ${resetCount}`, { message: '加载中', callback });
  }

  override resetVenue() {
    this.reset();
  }
}
