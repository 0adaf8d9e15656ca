import { isRefusal } from 'kovan-util/apiResult';
import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { eventBus } from 'kovan-util/eventBus';
import { Failure } from 'kovan-util/failure';
import { observable } from 'mobx';
import { activityService } from '@/stores/club/activityService';
import { clubEvents } from '@/stores/club/events';
import type { ClubActivity } from '@/stores/club/types';

type Id = number | string;

interface CachedActivity {
  activity?: ClubActivity;
  failure?: Failure;
  /** When the activity was requested, in milliseconds. */
  requestedAt: number;
}

/**
 * How far the phone's and the servers' clocks may differ, in milliseconds. If an activity was loaded within
 * this time after its start, for example, it is loaded again: the servers may not have considered it started
 * yet.
 */
const clockTolerance = 60_000;

/**
 * The current data of the activities that appear in the open club's chat. The cards that show them can't keep
 * this data, because they come and go while scrolling.
 */
class ActivityCache {
  readonly #cache = observable.map<string, CachedActivity>({}, { deep: false });
  /**
   * When any activity was last changed in the app, in milliseconds. A card that wasn't rendered at that
   * moment missed the event, so `isOutdated` checks this time too.
   */
  #changedAt = 0;

  constructor() {
    eventBus.on(clubEvents.activities, () => {
      this.#changedAt = now().valueOf();
    });
  }

  find = (id: Id): Partial<CachedActivity> => this.#cache.get(String(id)) ?? {};

  async load(id: Id, clubId?: Id) {
    // Never earlier than the last change, even if the phone's clock has been set back since: otherwise,
    // `isOutdated` would stay true after every request.
    const startedAt = Math.max(now().valueOf(), this.#changedAt);
    if (!this.find(id).activity) this.#cache.delete(String(id));
    try {
      const { data } = await activityService.getActivityDetail(id, clubId);
      if (!data) throw new Failure('活动不存在');
      if (startedAt >= (this.find(id).requestedAt ?? 0))
        this.#cache.set(String(id), { activity: data, requestedAt: startedAt });
    } catch (cause) {
      const { activity } = this.find(id);
      // Keep the old data if only the connection has failed. The activity's card tries again a minute later.
      if (activity && !isRefusal(cause)) return;
      this.#cache.set(String(id), { activity, failure: Failure.from(cause), requestedAt: startedAt });
    }
  }

  /**
   * Whether the activity may have changed since it was loaded: some activity was changed in the app, or the
   * deadline, start or end of this one has passed.
   */
  isOutdated(id: Id): boolean {
    const { activity, requestedAt = 0 } = this.find(id);
    const time = now().valueOf();
    if (activity && requestedAt < this.#changedAt) return true;
    if (!activity || time - requestedAt < clockTolerance / 2) return false;
    return [activity.success_deadline, activity.starttime, activity.endtime]
      .filter((value) => !isZero(value))
      .map((dateTime) => dayjs(dateTime).valueOf())
      .some((changeTime) => changeTime > requestedAt - clockTolerance && changeTime <= time);
  }

  /** Forgets all activities. Called whenever a club is opened. */
  clear = () => this.#cache.clear();
}

export const activityCache = new ActivityCache();
