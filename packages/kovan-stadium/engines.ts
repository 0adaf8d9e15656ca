import { now } from 'kovan-util/clock';
import { fields, get } from 'kovan-util/service';
import { Base, type EngineRequests } from './Engine';
import type { GroundMap } from './grounds';
import { hourSlots } from './lead';
import { type DayReply, perPerson } from './slot';
import { oneMinute } from './time';
import type { WeekReply } from './week';

const requestsOf = (audience: 'b' | 'c'): EngineRequests => ({
  week: get('stadium-ground/week-available', fields<object>).gives<WeekReply>(),
  day: get(`stadium-ground/daily-free-${audience}`, fields<object>).gives<DayReply>(),
  grounds: get(`stadium-ground/list-for-time-block-${audience}`, fields<object>).gives<GroundMap>(),
});

/** By the hour, as the venue's own staff may book. */
export class Stadium extends Base {
  protected override requests = requestsOf('b');
  protected override groundKey = 'stadiumApi';
}

/** By full hours, and not before a lead time is over: for what players still have to join. */
export class PlannedStadium extends Stadium {
  override setBusinessAndCanBookingHours(reply?: DayReply | null) {
    super.setBusinessAndCanBookingHours(reply);
    this.src_data = hourSlots(this.src_data, this.prev_hours);
    return this;
  }
}

/** By the hour, as players may book. */
export class KovanCommon extends Base {
  protected override requests = requestsOf('c');
  protected override groundKey = 'stadiumApiCommon.0';

  /** In the last minutes of a day nothing can begin on it any more. */
  protected override weekDate() {
    return now()
      .add(6 * oneMinute - 1, 'ms')
      .format('YYYY-MM-DD');
  }
}

/** By the person, as players may book. */
export class KovanMorning extends KovanCommon {
  override price_type = perPerson;
  protected override groundKey = 'stadiumApiMorning.1';
}

const kinds = { kovan_stadium: Stadium, kovan_common: KovanCommon, kovan_morning: KovanMorning };
type Kind = keyof typeof kinds;

const engines = new Map<string, Base>();

/** One engine of each kind serves every screen, so each sets what it relies on when it opens. */
export function stadium_api(kind: Kind): Base;
export function stadium_api(kind?: string): Base | undefined;
export function stadium_api(kind = ''): Base | undefined {
  if (Object.hasOwn(kinds, kind) && !engines.has(kind)) engines.set(kind, new kinds[kind as Kind]());
  return engines.get(kind);
}

export const kovan_stadium = () => stadium_api('kovan_stadium');
export const kovan_common = () => stadium_api('kovan_common');
export const kovan_morning = () => stadium_api('kovan_morning');
