/*
 * Holds the grounds picked for an order, each with the day, start hour and price it had when it
 * was added. These are compared with the period now chosen in `bookingDateStadium`, so that one
 * order can't mix days or start hours. Moving to another day or hour doesn't touch the list: until
 * the old entries are removed, they count as not selected and block further grounds. The list is
 * replaced on each change, because only its reference is observed.
 */
import { hourOf } from 'kovan-stadium/time';
import { Base } from 'kovan-state/Base';
import { currentScope } from 'kovan-state/scope';
import { dayjs } from 'kovan-util/clock';
import { computed, observableRef } from 'mobx';

export interface PickedGround {
  id: number;
  name: string;
  /** The ground's price for the chosen period, in fen. */
  real_fee?: number;
  [more: string]: any;
}

export interface CartSelection {
  ground: PickedGround;
  date: { date: string };
  hour: number;
  real_fee: number;
}

/**
 * The toast in `add` names this number, too.
 */
const maxGrounds = 4;
const minPlayerCount = 2;
const playersPerHour = 6;

/** The grounds that are picked, all for the same period of one day. */
export class CartGrounds extends Base {
  @observableRef accessor selectedList: CartSelection[] = [];

  /** Venue, period and grounds, under the server's field names. */
  protected get choice() {
    // The hour comes from `start_time` if there is one, since `hour` can be set on its own.
    const { date, hour, duration, start_time, end_time } = this.rootStore.bookingDateStadium;
    return {
      stadium_id: currentScope().venue,
      date: date.date,
      hour_start: start_time ? hourOf(start_time) : hour,
      hour_last: duration,
      start_time,
      end_time,
      ground_ids: this.selectedGroundIds,
    };
  }

  /**
   * Ignores the end: 19:00-20:00 and 19:00-21:00 match, so a changed end needs new prices.
   */
  #matchesPeriod({ date, hour }: CartSelection): boolean {
    const { choice } = this;
    return date.date === choice.date && hour === choice.hour_start;
  }

  @computed get totalFee(): number {
    return this.selectedList.reduce((sum, { real_fee }) => sum + real_fee, 0);
  }
  @computed get selectedGroundIds(): number[] {
    return this.selectedList.map(({ ground }) => ground.id);
  }
  @computed get selectedGroundNames(): string {
    return this.selectedList.map(({ ground }) => ground.name).join('、');
  }
  /**
   * Sorted by id, while `selectedGroundNames` keeps the order of picking. `map` has made a new
   * array, so `sort` leaves `selectedList` alone.
   */
  @computed get selectedText(): string {
    const grounds = this.selectedList.map(({ ground }) => ground);
    return grounds
      .sort((one, other) => one.id - other.id)
      .map(({ name }) => name)
      .join('、');
  }

  /** Maximum number of players in an activity on these grounds. */
  @computed get maxLimitPlayers(): number {
    const { start_time, end_time } = this.rootStore.bookingDateStadium;
    if (!start_time || !end_time) return minPlayerCount;
    // Two grounds for two hours are 240 minutes, so 24 players. One ground for 15 minutes gives 1,
    // which is raised to 2.
    const minutes = this.selectedList.length * dayjs(end_time).diff(start_time, 'minute');
    return Math.max(minPlayerCount, Math.trunc((playersPerHour * minutes) / 60));
  }

  selected(groundId: number): boolean {
    return this.selectedList.some((entry) => entry.ground.id === groundId && this.#matchesPeriod(entry));
  }

  add(ground: PickedGround) {
    if (this.selected(ground.id)) return;
    // Passes for an empty list: the first ground sets the day and the hour.
    if (!this.selectedList.every((entry) => this.#matchesPeriod(entry))) {
      this.toast('同一个订单只能是同一天的片场，跨天请分开下单。');
    } else if (this.selectedList.length >= maxGrounds) {
      this.toast('最多只支持4个场地。');
    } else {
      const date = { ...this.rootStore.bookingDateStadium.date };
      const real_fee = ground.real_fee ?? this.rootStore.ground.groundTotalFee(ground.id);
      const entry = { ground, date, hour: this.choice.hour_start, real_fee };
      this.selectedList = [...this.selectedList, entry];
    }
  }

  /**
   * Updates the prices of the picked grounds. A ground that someone else has booked meanwhile keeps its
   * price.
   */
  updatePrices(groundPrices: Record<string, { real_fee?: number | string }>) {
    const feeOf = ({ ground, real_fee }: CartSelection) =>
      Number(groundPrices[ground.id]?.real_fee ?? real_fee);
    // Without this, equal prices would still replace the list and notify its observers.
    if (this.selectedList.every((entry) => feeOf(entry) === entry.real_fee)) return;
    this.selectedList = this.selectedList.map((entry) => {
      const real_fee = feeOf(entry);
      return { ...entry, ground: { ...entry.ground, real_fee }, real_fee };
    });
  }

  removeByGround({ id }: { id: number }) {
    // An id that isn't in the list gives -1, which removes nothing.
    const index = this.selectedList.findIndex(({ ground }) => ground.id === id);
    this.selectedList = this.selectedList.filter((_, entryIndex) => entryIndex !== index);
  }
}
