import { Failure, handled } from 'kovan-util/failure';
import { observableRef } from 'mobx';
import { BookingDateBase, type BookingDay } from './BookingDateBase';

declare module 'kovan-state/rootStore' {
  interface Stores {
    /** For the home and finance pages. */
    dateStadium: DateStadiumStore;
    /** For looking at what players can book. */
    customDateStadium: DateStadiumStore;
    /** For whatever is being booked: cart, court grid and grounds read it. */
    bookingDateStadium: DateStadiumStore;
  }
}

const fullyBooked = '该时间段片场已被预定满了，你可以去看看其他的时间段。';

const closed = { state: false, top: 0, opacity: 0.56 };

interface ToastOptions {
  showToast?: boolean;
}

export class DateStadiumStore extends BookingDateBase {
  /** `BookingTimePicker`: whether it shows, how far below the top in screen units, and how dim the page is. */
  @observableRef accessor config = closed;
  /** Which hour of which day the home was last asked about. */
  asked?: { date: string; hour: number };
  /** Which day the home shows again once nothing is being booked any more. */
  homeDay = '';

  show(place: Partial<Omit<typeof closed, 'state'>> = {}) {
    this.config = { ...closed, ...place, state: true };
  }

  hide() {
    this.config = closed;
  }

  /** The next person and the next venue begin with today. */
  resetVenue() {
    this.hide();
    this.asked = undefined;
    this.homeDay = '';
    this.setPeriod({ start_time: '', end_time: '' });
    this.date = this.today;
  }

  reset() {
    this.rootStore.date.clone(this);
  }

  onChangeDate(day: BookingDay, done?: (() => unknown) | null, options?: ToastOptions) {
    if (this.isSelectedDay(day.date)) return;
    this.setDate(day);
    handled(this.onChangeHourDuration(this.duration, options));
    done?.();
  }

  /** Rejects with a text for the user when no ground is free for so long. */
  async onChangeHourDuration(hours: number, { showToast = true }: ToastOptions = {}) {
    // The home chooses days before the cart has come.
    const { cart, ground } = this.rootStore;
    this.onPickerChangeHour(this.hour, hours);
    if (hours <= 0) {
      cart?.removeAll();
      return;
    }
    try {
      await ground.fetchEnableList();
      if (!ground.enableGroundIdList.length) throw new Failure(fullyBooked);
      cart?.removeAll();
    } catch (cause) {
      return await (showToast ? this.rejectWith(cause) : this.reject(cause));
    } finally {
      this.toastClose();
    }
  }
}
