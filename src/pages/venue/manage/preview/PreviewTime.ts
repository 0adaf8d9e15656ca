import type { Base as Engine } from 'kovan-stadium/Engine';
import { timeText } from 'kovan-stadium/time';
import { atHour } from 'kovan-util/clock';
import { whileAsked } from 'kovan-util/question';
import { BookingDateBase } from '@/stores/booking/BookingDateBase';
import { BookingTime } from '@/stores/booking/BookingTime';

const anHourFrom = (date: string, hour: number) => ({
  startTime: timeText(atHour(date, hour)),
  endTime: timeText(atHour(date, hour + 1)),
});

/** A time to look at. It has its own engine and days, and leaves alone whatever is being booked. */
export class PreviewTime extends BookingTime {
  /** Begins with the evening of the last day on offer, of which the least is taken. */
  constructor(engine: Engine) {
    const dates = new BookingDateBase();
    dates.setPeriod(engine.setStartTimeAndEndTime(anHourFrom(dates.dates[7]!.date, 18)));
    super(engine, dates);
  }

  protected override dropPicks() {}
  protected override shareOffers() {}

  /** Also after the prices were changed. */
  async load() {
    if (this.engine.isPerCapital()) await this.#findMorning();
    await this.refresh();
  }

  /** Few days are sold by the person: where the chosen one isn't, the first that is. */
  async #findMorning() {
    const { engine } = this;
    await whileAsked(() => engine.date, engine.fetchBusinessWeekdays());
    const date = engine.business_weekdays[engine.date] ? engine.date : engine.getFirstEnableWeek();
    engine.setStartTimeAndEndTime(date ? anHourFrom(date, 7) : {});
  }
}
