import { Base } from 'kovan-state/Base';
import { today } from 'kovan-util/clock';
import { formDay } from 'kovan-util/date';
import { Failure } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observable, observableRef, runInAction } from 'mobx';
import { type SettleType, settleTypes } from './codes';
import type { SettlementStatementItem } from './types';

/** Lines of a period with their sums, in fen. */
export class SettlementStatementStore<Line = SettlementStatementItem> extends Base<object, Line> {
  /** Until then the sums are not known, rather than 0. */
  @observable accessor isLoaded = false;
  /** Of the last load. */
  @observableRef accessor failure: Failure | undefined;
  /** What the statement moves. */
  @observable accessor pure_earning = 0;
  /** Due to the venue. */
  @observable accessor settle_money = 0;
  @observable accessor settle_type: SettleType = settleTypes.bank;
  /** As the servers write them. */
  @observable accessor date_from = '';
  @observable accessor date_end = '';
  /** Changes with every reset: what was asked for before belongs to another statement. */
  @observable protected accessor turn = 0;

  get from_at(): string {
    return formDay(this.date_from) || today();
  }
  get end_at(): string {
    return formDay(this.date_end) || today();
  }

  /** Nothing has been asked for since it was emptied. */
  protected get isBlank(): boolean {
    return !this.isLoaded && !this.failure && !this.loading(`getInfo ${this.turn}`);
  }

  reset() {
    this.turn++;
    this.isLoaded = false;
    this.failure = undefined;
    this.pure_earning = 0;
    this.settle_money = 0;
    this.date_from = '';
    this.date_end = '';
    this.setList();
  }

  /** Empties the store and fills it anew. A load that still runs gives way. */
  protected load<Data>(request: () => Promise<Data>, take: (data: Data) => void): Promise<Data> {
    this.reset();
    const { turn } = this;
    const callback = async () => {
      try {
        const data = await whileAsked(() => this.turn, request());
        runInAction(() => take(data));
        return data;
      } catch (cause) {
        if (turn === this.turn) this.failure = Failure.from(cause);
        return this.rejectWith(cause);
      }
    };
    return this.fetchWith(`getInfo ${turn}`, { message: '加载中', callback });
  }

  override resetVenue() {
    this.reset();
  }
}
