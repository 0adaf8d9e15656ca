import { type GroundMap, type GroundRow, ofPriceKind } from 'kovan-stadium/grounds';
import { perHour } from 'kovan-stadium/slot';
import { Base } from 'kovan-state/Base';
import { inScope } from 'kovan-state/scope';
import { toYuanWithFen } from 'kovan-util/money';
import { whileAsked } from 'kovan-util/question';
import { computed, observableRef } from 'mobx';
import { type GroundRecord, stadiumService } from './stadiumService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    ground: GroundStore;
  }
}

export type { GroundRecord };

type GroundId = number | string;

/** The grounds of the current venue, and which of them can be booked for the chosen time. */
export class GroundStore extends Base<object, GroundRecord> {
  @observableRef accessor enableList: GroundMap = {};

  async fetchList(venueId = 0): Promise<GroundRecord[]> {
    const asked = venueId || this.rootStore.stadium.info.id;
    const { data } = await inScope(stadiumService.getStadiumGroundList(asked));
    this.setList(data ?? []);
    return this.list.data;
  }

  async fetchListWithCache(venueId = 0): Promise<GroundRecord[]> {
    const asked = Number(venueId || this.rootStore.stadium.info.id);
    const isHeld = this.list.data.some(({ stadium_id }) => Number(stadium_id) === asked);
    return isHeld ? this.list.data : this.fetchList(venueId);
  }

  /** Asks which grounds are free at the day, hour and duration of the booking, by the engine's rule. */
  async fetchEnableList(): Promise<GroundMap | undefined> {
    const { stadium, bookingDateStadium: booking } = this.rootStore;
    const { id } = stadium.info;
    if (!id || !booking) return undefined;
    if (!stadium.showTime(Math.floor(booking.hour))) {
      this.setEnableList();
      return undefined;
    }
    const question = () => ({
      stadium_id: stadium.info.id,
      date: booking.date?.date,
      hour_start: Number(booking.hour),
      hour_last: booking.duration,
    });
    const { data } = await whileAsked(question, stadiumService.getEnableStadiumGroundList(question()));
    this.setEnableList(ofPriceKind(data, perHour));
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
  /** The price of each hour of the booking; none when the ground isn't offered for all of them. */
  groundFeeList(id: GroundId): GroundRow[] {
    const duration = Number(this.rootStore.bookingDateStadium?.duration) || 0;
    const hours = this.enableList[id]?.list ?? [];
    return hours.length < duration ? [] : hours.slice(0, duration);
  }
  /** In yuan, with its fen. */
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
