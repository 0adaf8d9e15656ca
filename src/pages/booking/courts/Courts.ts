import { Stadium } from 'kovan-stadium/engines';
import type { GroundAvailability } from 'kovan-stadium/grounds';
import { STATE_FAILED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { dayjs } from 'kovan-util/clock';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import type { BookingDay } from '@/stores/booking/BookingDateBase';
import { cellsOf } from './cells';

/** Of a ground whose bookings couldn't be loaded: nobody may promise it. */
const unknown: GroundAvailability = { can_be_ordered: false, real_fee: 0, price_type: 0 };

/** An answer that nobody waits for any more has no text. */
const tell = (cause: unknown) => toastInfo(Failure.from(cause).message);

/** All grounds of the current venue on one day. */
export class Courts {
  @observableRef accessor date: BookingDay = rootStore.bookingDateStadium.date;
  @observable accessor loading = true;
  /** Where the slots begin ("08:30"), and where the last one ends. */
  @observableRef accessor marks: string[] = [];
  /** By ground; see `cellsOf`. */
  @observableRef accessor cells: Record<number, string> = {};
  /** The venue has no grounds yet. */
  @observable accessor isEmpty = false;
  /** One of its own: a card or a booking beneath may choose other days meanwhile. */
  readonly #engine = new Stadium().setCanClearHour(false);
  #run = 0;

  constructor() {
    this.#engine.onFailure = tell;
  }

  /** Shows a day. Of two quick choices only the second is shown. */
  async choose(day = this.date) {
    const run = ++this.#run;
    runInAction(() => Object.assign(this, { date: day, loading: true }));
    const engine = this.#engine.setStadiumId(rootStore.stadium.info.id);
    engine.setStartTime(`${day.date} 00:00:00`);
    engine.setEndTime(dayjs(day.date).add(1, 'day').format('YYYY-MM-DD 00:00:00'));
    try {
      const grounds = rootStore.ground.fetchListWithCache().catch(tell);
      const offers = [engine.fetchCanUseHours(), engine.fetchCanBookingGrounds()] as const;
      const [list] = await Promise.all([grounds, ...offers]);
      runInAction(() => {
        this.isEmpty = list?.length === 0;
        this.#take();
      });
    } catch (cause) {
      tell(cause);
    } finally {
      if (run === this.#run)
        runInAction(() => {
          this.loading = false;
        });
    }
  }

  #take() {
    const engine = this.#engine;
    engine.formatCanBookingGrounds();
    const slots = engine.src_data.slice(0, -1);
    const rest = engine.ground_state === STATE_FAILED ? unknown : undefined;
    const marks = engine.src_data.map(({ hourMin }) => hourMin);
    // Most days have the same slots: their head needn't be drawn again.
    if (marks.join() !== this.marks.join()) this.marks = marks;
    this.cells = Object.fromEntries(
      rootStore.ground.list.data.map(({ id }) => [
        id,
        cellsOf(slots, engine.can_booking_grounds[id] ?? rest),
      ]),
    );
  }
}
