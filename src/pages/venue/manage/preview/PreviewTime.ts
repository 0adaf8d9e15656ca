import type { Base as Engine } from 'kovan-stadium/Engine';
import { timeText } from 'kovan-stadium/time';
import { atHour } from 'kovan-util/clock';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { BookingDateBase } from '@/stores/booking/BookingDateBase';
import { BookingTime } from '@/stores/booking/BookingTime';

const anHourFrom = (date: string, hour: number) => ({
  startTime: timeText(atHour(date, hour)),
  endTime: timeText(atHour(date, hour + 1)),
});

/**
 * The time chosen in the preview. It has its own engine and dates, so that it doesn't affect a booking in
 * progress.
 */
export class PreviewTime extends BookingTime {
  /** Initially selects an evening hour on the last available day, which has the fewest bookings. */
  constructor(engine: Engine) {
    const dates = new BookingDateBase();
    dates.setPeriod(engine.setStartTimeAndEndTime(anHourFrom(dates.dates[7]!.date, 18)));
    super(engine, dates);
  }

  protected override clearCart() {}
  protected override syncGrounds() {}

  /** Loads what can be booked. Also called after the prices have changed. */
  async load() {
    if (this.engine.isPerCapital()) await this.#choosePerPersonDay();
    await this.refresh();
  }

  /**
   * Courts can be booked by the person only on a few days. If the chosen day isn't one of them, selects the
   * first one that is.
   */
  async #choosePerPersonDay() {
    const { engine } = this;
    await ifUnchanged(() => engine.date, engine.fetchBusinessWeekdays());
    const date = engine.business_weekdays[engine.date] ? engine.date : engine.getFirstEnableWeek();
    engine.setStartTimeAndEndTime(date ? anHourFrom(date, 7) : {});
  }
}
