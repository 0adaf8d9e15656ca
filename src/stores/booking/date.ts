import { BookingDateBase } from './BookingDateBase';

declare module 'kovan-state/rootStore' {
  interface Stores {
    date: DateStore;
  }
}

/** In the evening people book for tomorrow. */
const lastHour = 18;

/** The choice with which every booking begins: in two hours, or tomorrow. */
export class DateStore extends BookingDateBase {
  constructor() {
    super();
    this.chooseDefault();
  }

  chooseDefault() {
    const [hour, soon] = [this.currentHour(), this.currentHour() + 2];
    this.updateDates();
    this.setDateByIndex(soon > lastHour ? 1 : 0);
    this.hour = soon > lastHour ? hour : soon;
  }

  /** The app may have been open since yesterday. */
  override clone(target: BookingDateBase) {
    this.chooseDefault();
    super.clone(target);
  }
}
