import { now } from 'kovan-util/clock';
import { get, typedParams } from 'kovan-util/service';
import { Base, type EngineRequests } from './Engine';
import type { GroundMap } from './grounds';
import { fullHourSlots } from './lead';
import { type DayReply, perPerson } from './slot';
import { oneMinute } from './time';
import type { WeekReply } from './week';

const requestsOf = (audience: 'b' | 'c'): EngineRequests => ({
  week: get('stadium-ground/week-available', typedParams<object>).returns<WeekReply>(),
  day: get(`stadium-ground/daily-free-${audience}`, typedParams<object>).returns<DayReply>(),
  grounds: get(`stadium-ground/list-for-time-block-${audience}`, typedParams<object>).returns<GroundMap>(),
});

/** Hourly bookings under the rules for the venue's own staff. */
export class Stadium extends Base {
  protected override requests = requestsOf('b');
  protected override groundKey = 'stadiumApi';
}

/** Bookings for activities that players still have to join. They start on the hour, after a lead time. */
export class PlannedStadium extends Stadium {
  override setBusinessAndCanBookingHours(reply?: DayReply | null) {
    super.setBusinessAndCanBookingHours(reply);
    this.src_data = fullHourSlots(this.src_data, this.prev_hours);
    return this;
  }
}

/** Hourly bookings under the rules for players. */
export class KovanCommon extends Base {
  protected override requests = requestsOf('c');
  protected override groundKey = 'stadiumApiCommon.0';

  /**
   * Returns today's date, or tomorrow's in the last minutes of the day, when no booking can start today any
   * more.
   */
  protected override weekDate() {
    return now()
      .add(6 * oneMinute - 1, 'ms')
      .format('YYYY-MM-DD');
  }
}

/** Bookings per person under the rules for players. */
export class KovanMorning extends KovanCommon {
  override price_type = perPerson;
  protected override groundKey = 'stadiumApiMorning.1';
}

const kinds = { kovan_stadium: Stadium, kovan_common: KovanCommon, kovan_morning: KovanMorning };
type Kind = keyof typeof kinds;

const engines = new Map<string, Base>();

/**
 * Returns the engine (a `Base`) for the given kind of booking. All screens share it, so each screen must set
 * everything it relies on when it opens.
 */
export function stadium_api(kind: Kind): Base;
export function stadium_api(kind?: string): Base | undefined;
export function stadium_api(kind = ''): Base | undefined {
  if (Object.hasOwn(kinds, kind) && !engines.has(kind)) engines.set(kind, new kinds[kind as Kind]());
  return engines.get(kind);
}

export const kovan_stadium = () => stadium_api('kovan_stadium');
export const kovan_common = () => stadium_api('kovan_common');
export const kovan_morning = () => stadium_api('kovan_morning');
