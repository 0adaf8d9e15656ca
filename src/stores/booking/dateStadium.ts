import { Failure, markHandled } from 'kovan-util/failure';
import { observableRef } from 'mobx';
import { BookingDateBase, type BookingDay } from './BookingDateBase';

declare module 'kovan-state/rootStore' {
  interface Stores {
    /** Today's date and the time of the last refresh, for the home and finance pages. */
    dateStadium: DateStadiumStore;
    /** Kept for code outside this repository. No screen uses it. */
    customDateStadium: DateStadiumStore;
    /**
     * The selected day and period for bookings. Shared by the home screen, the court grid, the booking
     * screens, the cart and the `ground` store.
     */
    bookingDateStadium: DateStadiumStore;
  }
}

const fullyBookedText = '该时间段片场已被预定满了，你可以去看看其他的时间段。';

const closedConfig = { state: false, top: 0, opacity: 0.56 };

interface ToastOptions {
  showToast?: boolean;
}

export class DateStadiumStore extends BookingDateBase {
  /**
   * State of `BookingTimePicker`: whether it is open, its distance from the top in screen units, and how much
   * it dims the page.
   */
  @observableRef accessor config = closedConfig;
  /** The day and hour for which the manager last looked up the courts on the home screen. */
  lastLookup?: { date: string; hour: number };
  /** The day that the home screen shows again once the booking screen has closed. */
  homeDay = '';

  show(layout: Partial<Omit<typeof closedConfig, 'state'>> = {}) {
    this.config = { ...closedConfig, ...layout, state: true };
  }

  hide() {
    this.config = closedConfig;
  }

  /** Goes back to today, for the next user or venue. */
  resetVenue() {
    this.hide();
    this.lastLookup = undefined;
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
    markHandled(this.onChangeHourDuration(this.duration, options));
    done?.();
  }

  /** Sets the duration. Rejects with a message for the user if no ground is free for that long. */
  async onChangeHourDuration(hours: number, { showToast = true }: ToastOptions = {}) {
    // `cart` may be missing: the home screen may choose a day before the cart store has loaded.
    const { cart, ground } = this.rootStore;
    this.onPickerChangeHour(this.hour, hours);
    if (hours <= 0) {
      cart?.removeAll();
      return;
    }
    try {
      await ground.fetchEnableList();
      if (!ground.enableGroundIdList.length) throw new Failure(fullyBookedText);
      cart?.removeAll();
    } catch (cause) {
      return await (showToast ? this.rejectWith(cause) : this.reject(cause));
    } finally {
      this.toastClose();
    }
  }
}
