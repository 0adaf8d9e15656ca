import { Stadium } from 'kovan-stadium/engines';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { dayjs, today } from 'kovan-util/clock';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import type { BookingDay } from '@/stores/booking/BookingDateBase';
import { cellsOf } from './cells';

/** An engine to each load: what others, or an earlier tap, ask meanwhile can't get into it. */
async function loadDay(date: string) {
  const engine = new Stadium().setCanClearHour(false).setStadiumId(rootStore.stadium.info.id);
  // Half a day is none: without its bookings every ground would look free, without its slots closed.
  engine.onFailure = (failure) => {
    throw failure;
  };
  engine.setStartTime(`${date} 00:00:00`);
  engine.setEndTime(dayjs(date).add(1, 'day').format('YYYY-MM-DD 00:00:00'));
  const { ground } = rootStore;
  await Promise.all([
    ground.fetchListWithCache(),
    engine.fetchCanUseHours(),
    engine.fetchCanBookingGrounds(),
  ]);
  engine.formatCanBookingGrounds();
  const slots = engine.src_data.slice(0, -1);
  return {
    marks: engine.src_data.map(({ hourMin }) => hourMin),
    // They may have been read anew meanwhile.
    cells: Object.fromEntries(
      ground.list.data.map(({ id }) => [id, cellsOf(slots, engine.can_booking_grounds[id])]),
    ),
  };
}

/** Seven days fit: the last seven when the eighth is the chosen one. */
function sevenDays(chosen: BookingDay) {
  const { dates } = rootStore.bookingDateStadium;
  return chosen.date === dates[7]?.date ? dates.slice(1) : dates.slice(0, 7);
}

/** All grounds of the current venue on one day. */
export class Courts {
  @observableRef accessor date: BookingDay = rootStore.bookingDateStadium.date;
  /** To choose from. */
  @observableRef accessor days = sevenDays(this.date);
  @observable accessor loading = true;
  /** The last load of this day failed; it stays so until one works. */
  @observable accessor hasFailed = false;
  /** Where the slots begin ("08:30"), and where the last one ends. */
  @observableRef accessor marks: string[] = [];
  /** By ground; see `cellsOf`. Always those of `date`: missing until that day has loaded once. */
  @observableRef accessor cells: Record<number, string> | undefined;
  #run = 0;
  #today = rootStore.bookingDateStadium.today.date;

  /** The venue has no grounds yet. */
  get isEmpty() {
    return this.cells !== undefined && Object.keys(this.cells).length === 0;
  }

  /** After midnight the days are others, and a day that is over gives way to today. */
  async followClock() {
    if (this.#today === today()) return;
    this.#today = today();
    const { bookingDateStadium: booking } = rootStore;
    booking.refresh();
    const day = booking.dates.find(({ date }) => date === this.date.date) ?? booking.today;
    this.days = sevenDays(day);
    await this.choose(day);
  }

  /** Shows a day, or the same one anew. Of two quick choices only the second is shown. */
  async choose(day = this.date) {
    const run = ++this.#run;
    const show = (state: Partial<Courts>) =>
      runInAction(() => run === this.#run && Object.assign(this, state));
    show({
      date: day,
      loading: true,
      ...(day.date !== this.date.date && { cells: undefined, hasFailed: false }),
    });
    try {
      const { marks, cells } = await loadDay(day.date);
      // Most days have the same slots: their head needn't be drawn again.
      show({ cells, loading: false, hasFailed: false, ...(marks.join() !== this.marks.join() && { marks }) });
    } catch (cause) {
      if (show({ loading: false, hasFailed: true })) toastInfo(Failure.from(cause).message);
    }
  }
}
