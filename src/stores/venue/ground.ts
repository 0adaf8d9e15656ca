import { type GroundMap, type GroundSlot, limitToPriceType } from 'kovan-stadium/grounds';
import { perHour } from 'kovan-stadium/slot';
import { Base } from 'kovan-state/Base';
import { ifSameVenue } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { toYuanWithFen } from 'kovan-util/money';
import { computed, observableRef } from 'mobx';
import { type GroundRecord, stadiumService } from './stadiumService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    ground: GroundStore;
  }
}

export type { GroundRecord };

type GroundId = number | string;

/** The age at which `fetchListWithCache` reloads the list, in milliseconds. */
const maxListAge = 10 * 60_000;

/** The courts of the current venue, and which of them can be booked at the chosen time. */
export class GroundStore extends Base<object, GroundRecord> {
  @observableRef accessor enableList: GroundMap = {};
  /** When the list was last requested. */
  #requestedAt = 0;

  async fetchList(venueId = 0): Promise<GroundRecord[]> {
    this.#requestedAt = now().valueOf();
    const stadiumId = venueId || this.rootStore.stadium.info.id;
    const { data } = await ifSameVenue(stadiumService.getStadiumGroundList(stadiumId));
    this.setList(data ?? []);
    return this.list.data;
  }

  /**
   * Resolves to the known list without waiting for a request. If that list is old, also reloads it: a
   * colleague may have added or removed courts, and the app may stay open at the front desk for days.
   */
  async fetchListWithCache(venueId = 0): Promise<GroundRecord[]> {
    const requestedId = Number(venueId || this.rootStore.stadium.info.id);
    const isLoaded = this.list.data.some(({ stadium_id }) => Number(stadium_id) === requestedId);
    if (!isLoaded) return this.fetchList(venueId);
    if (now().valueOf() - this.#requestedAt > maxListAge) ignoreFailure(this.fetchList(venueId));
    return this.list.data;
  }

  /**
   * Loads which courts can be booked for the chosen day, hour and duration. Courts that aren't sold by the
   * hour count as unavailable.
   */
  async fetchEnableList(): Promise<GroundMap | undefined> {
    const { stadium, bookingDateStadium: booking } = this.rootStore;
    const { id } = stadium.info;
    if (!id || !booking) return undefined;
    if (!stadium.showTime(Math.floor(booking.hour))) {
      this.setEnableList();
      return undefined;
    }
    const getParams = () => ({
      stadium_id: stadium.info.id,
      date: booking.date?.date,
      hour_start: Number(booking.hour),
      hour_last: booking.duration,
    });
    const { data } = await ifUnchanged(getParams, stadiumService.getEnableStadiumGroundList(getParams()));
    this.setEnableList(limitToPriceType(data, perHour));
    return this.enableList;
  }

  setEnableList(map: GroundMap = {}) {
    this.enableList = map;
  }

  groundById(id: GroundId): GroundRecord | undefined {
    return this.list.data.find((ground) => Number(ground.id) === Number(id));
  }
  groundNameById(id: GroundId): string {
    return this.groundById(id)?.name ?? '';
  }

  disabled(id: GroundId): boolean {
    return !this.enableList[id]?.can_be_ordered;
  }
  groundTotalFee(id: GroundId): number {
    return this.enableList[id]?.real_fee || 0;
  }
  /**
   * Returns the price of each hour of the booking. Empty unless the court is offered for the whole booking.
   */
  groundFeeList(id: GroundId): GroundSlot[] {
    const duration = Number(this.rootStore.bookingDateStadium?.duration) || 0;
    const hours = this.enableList[id]?.list ?? [];
    return hours.length < duration ? [] : hours.slice(0, duration);
  }
  /** Returns the total price in yuan, with decimals, or 0 if the court can't be booked. */
  priceByGroundId(id: GroundId): string | 0 {
    return this.disabled(id) ? 0 : toYuanWithFen(this.groundTotalFee(id));
  }

  @computed get enableGroundIdList(): string[] {
    return Object.keys(this.enableList).filter((id) => !this.disabled(id));
  }
  @computed get enableGroundList(): GroundRecord[] {
    return this.list.data.filter(({ id }) => !this.disabled(id));
  }

  resetVenue() {
    this.setList();
    this.setEnableList();
  }
}
