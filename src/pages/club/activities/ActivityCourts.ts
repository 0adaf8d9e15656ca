import { PlannedStadium } from 'kovan-stadium/engines';
import { easyStart, isSoldByHour, isTooSoon } from 'kovan-stadium/lead';
import { timeText } from 'kovan-stadium/time';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { handled } from 'kovan-util/failure';
import { CourtChoice, type Missing } from '@/pages/booking/choice/CourtChoice';
import type { BookingDay } from '@/stores/booking/BookingDateBase';
import { BookingTime } from '@/stores/booking/BookingTime';
import type { GroundRecord } from '@/stores/venue/ground';

/** Players need time to join, so nothing can begin within the lead time. */
class ActivityTime extends BookingTime {
  #hour = now().hour();

  constructor() {
    super(new PlannedStadium(), rootStore.bookingDateStadium);
  }

  /** In the evening there is none left for today. */
  #offerDays() {
    const start = easyStart(this.engine.prev_hours);
    this.dates.updateDates(start);
    return { start_time: timeText(start), end_time: timeText(start.add(1, 'hour')) };
  }

  override open() {
    const { engine, dates } = this;
    engine.setPrevHours(rootStore.config.advanceMinutes);
    dates.setPeriod(this.#offerDays());
    return super.open(dates.end_time);
  }

  override tapDay(day: BookingDay) {
    this.#offerDays();
    return super.tapDay(day);
  }

  /** With every hour that begins, one more comes too soon. */
  override followClock() {
    const followed = super.followClock();
    if (this.#hour === now().hour()) return followed;
    this.#hour = now().hour();
    return handled(followed.then(() => this.recheck()));
  }
}

/** The courts that an activity locks. */
export class ActivityCourts extends CourtChoice {
  constructor() {
    super(new ActivityTime());
  }

  /** Minutes. */
  get lead() {
    return this.time.engine.prev_hours;
  }

  /** Why nothing can begin at the chosen time any more. */
  get lateText() {
    return isTooSoon(this.time.view.start_time, this.lead)
      ? `离开场时间＜${this.lead}分钟，无法预订场地`
      : '';
  }

  override get missing(): Missing | undefined {
    return this.lateText ? { place: 'time', text: this.lateText } : super.missing;
  }

  /** Taken ones too, once a time is chosen. */
  override shows(ground: GroundRecord) {
    const { end_time, hasFailed, can_booking_grounds } = this.time.view;
    const isOnOffer = end_time !== '' && !hasFailed && isSoldByHour(can_booking_grounds[ground.id]);
    return isOnOffer || super.shows(ground);
  }

  open() {
    this.begin();
    return this.time.open();
  }

  close() {
    this.end();
  }
}
