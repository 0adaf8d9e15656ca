import { Stadium } from 'kovan-stadium/engines';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { dayjs, today } from 'kovan-util/clock';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import type { BookingDay } from '@/stores/booking/BookingDateBase';
import { cellsOf } from './cells';

/**
 * Loads a day's slots and bookings. Creates a new `Stadium` engine for each load, so that no other request
 * can change its data.
 */
async function loadDay(date: string) {
  const engine = new Stadium().setCanClearHour(false).setStadiumId(rootStore.stadium.info.id);
  // Throw if any request fails: without the day's bookings, every court would look free, and without its
  // slots, every court would look closed.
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
    // Read the courts after the requests, not before: the list may have been reloaded in the meantime.
    cells: Object.fromEntries(
      ground.list.data.map(({ id }) => [id, cellsOf(slots, engine.can_booking_grounds[id])]),
    ),
  };
}

/**
 * Returns seven of the eight days to choose from, because the week bar has no room for more: the first seven
 * or, if the eighth is chosen, the last seven.
 */
function sevenDays(chosen: BookingDay) {
  const { dates } = rootStore.bookingDateStadium;
  return chosen.date === dates[7]?.date ? dates.slice(1) : dates.slice(0, 7);
}

/** The availability of the venue's courts on one day. */
export class Courts {
  @observableRef accessor date: BookingDay = rootStore.bookingDateStadium.date;
  /** The days to choose from. */
  @observableRef accessor days = sevenDays(this.date);
  @observable accessor loading = true;
  /** Whether the last load of this day failed. Stays true until one succeeds. */
  @observable accessor hasFailed = false;
  /** The start times of the slots ("08:30"), and the end of the last one. */
  @observableRef accessor marks: string[] = [];
  /**
   * The availability of each court, by its id: a string with one letter per slot (see `cellsOf`). Always for
   * `date`; `undefined` until that day has loaded once.
   */
  @observableRef accessor cells: Record<number, string> | undefined;
  #run = 0;
  #today = rootStore.bookingDateStadium.today.date;

  /** Whether the venue has no courts yet. */
  get isEmpty() {
    return this.cells !== undefined && Object.keys(this.cells).length === 0;
  }

  /** Updates the days after midnight, and shows today if the chosen day is over. */
  async followClock() {
    if (this.#today === today()) return;
    this.#today = today();
    const { bookingDateStadium: booking } = rootStore;
    booking.refresh();
    const day = booking.dates.find(({ date }) => date === this.date.date) ?? booking.today;
    this.days = sevenDays(day);
    await this.choose(day);
  }

  /**
   * Loads and shows a day, or reloads the current one. If called twice in quick succession, only the second
   * call takes effect.
   */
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
      // Most days have the same slots: keeping the old `marks` saves rendering the header again.
      show({ cells, loading: false, hasFailed: false, ...(marks.join() !== this.marks.join() && { marks }) });
    } catch (cause) {
      if (show({ loading: false, hasFailed: true })) toastInfo(Failure.from(cause).message);
    }
  }
}
