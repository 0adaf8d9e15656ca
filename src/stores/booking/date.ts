import { BookingDateBase } from './BookingDateBase';

declare module 'kovan-state/rootStore' {
  interface Stores {
    date: DateStore;
  }
}

/** Latest hour to suggest for today: in the evening, people book for tomorrow. */
const latestHourToday = 18;

/** The default choice for every new booking: today in two hours or, in the evening, tomorrow. */
export class DateStore extends BookingDateBase {
  constructor() {
    super();
    this.chooseDefault();
  }

  chooseDefault() {
    const [hour, suggestedHour] = [this.currentHour(), this.currentHour() + 2];
    this.updateDates();
    this.setDateByIndex(suggestedHour > latestHourToday ? 1 : 0);
    this.hour = suggestedHour > latestHourToday ? hour : suggestedHour;
  }

  /** Updates the default choice before copying it to `target`: the app may have been open since yesterday. */
  override clone(target: BookingDateBase) {
    this.chooseDefault();
    super.clone(target);
  }
}
