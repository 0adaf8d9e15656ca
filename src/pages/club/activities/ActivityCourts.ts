import { PlannedStadium } from 'kovan-stadium/engines';
import { isSoldByHour, isTooSoon, suggestedStart } from 'kovan-stadium/lead';
import { timeText } from 'kovan-stadium/time';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { markHandled } from 'kovan-util/failure';
import { CourtChoice, type Missing } from '@/pages/booking/choice/CourtChoice';
import type { BookingDay } from '@/stores/booking/BookingDateBase';
import { BookingTime } from '@/stores/booking/BookingTime';
import type { GroundRecord } from '@/stores/venue/ground';

/**
 * The time of an activity. Players need time to join, so an activity can't start before the lead time has
 * passed (see `leadMinutes` in `ActivityCourts`).
 */
class ActivityTime extends BookingTime {
  #hour = now().hour();

  constructor() {
    super(new PlannedStadium(), rootStore.bookingDateStadium);
  }

  /**
   * Updates the days to choose from and returns the suggested period. Once the earliest possible start is
   * tomorrow, today can no longer be chosen.
   */
  #updateDays() {
    const start = suggestedStart(this.engine.prev_hours);
    this.dates.updateDates(start);
    return { start_time: timeText(start), end_time: timeText(start.add(1, 'hour')) };
  }

  override open() {
    const { engine, dates } = this;
    engine.setPrevHours(rootStore.config.advanceMinutes);
    dates.setPeriod(this.#updateDays());
    return super.open(dates.end_time);
  }

  override tapDay(day: BookingDay) {
    this.#updateDays();
    return super.tapDay(day);
  }

  /** Checks the slots again whenever a new hour begins, because one more start time is then too soon. */
  override followClock() {
    const followed = super.followClock();
    if (this.#hour === now().hour()) return followed;
    this.#hour = now().hour();
    return markHandled(followed.then(() => this.recheckAvailability()));
  }
}

/** The courts that an activity reserves. */
export class ActivityCourts extends CourtChoice {
  constructor() {
    super(new ActivityTime());
  }

  /** The lead time in minutes: how long before its start an activity has to be created. */
  get leadMinutes() {
    return this.time.engine.prev_hours;
  }

  /** Why an activity can't begin at the chosen time any more, or ''. */
  get tooSoonText() {
    return isTooSoon(this.time.view.start_time, this.leadMinutes)
      ? `离开场时间＜${this.leadMinutes}分钟，无法预订场地`
      : '';
  }

  override get missing(): Missing | undefined {
    return this.tooSoonText ? { place: 'time', text: this.tooSoonText } : super.missing;
  }

  /** Whether a court is listed. Once a time is chosen, courts that are taken are listed, too. */
  override isListed(ground: GroundRecord) {
    const { end_time, hasFailed, can_booking_grounds } = this.time.view;
    const isOnOffer = end_time !== '' && !hasFailed && isSoldByHour(can_booking_grounds[ground.id]);
    return isOnOffer || super.isListed(ground);
  }

  open() {
    this.begin();
    return this.time.open();
  }

  close() {
    this.end();
  }
}
