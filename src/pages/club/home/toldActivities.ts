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

interface Told {
  activity?: ClubActivity;
  failure?: Failure;
  /** When it was asked for. Milliseconds. */
  askedAt: number;
}

/** What the clocks of a phone and of the servers may differ: soon after a change one looks again. */
const allowance = 60_000;

/** The activities that the messages of the open club tell of, as they are by now. Cards come and go while one scrolls. */
class ToldActivities {
  readonly #held = observable.map<string, Told>({}, { deep: false });
  /** When something was last changed in the app: cards out of sight don't hear of it. */
  #changedAt = 0;

  constructor() {
    eventBus.on(clubEvents.activities, () => {
      this.#changedAt = now().valueOf();
    });
  }

  find = (id: Id): Partial<Told> => this.#held.get(String(id)) ?? {};

  async load(id: Id, clubId?: Id) {
    // The phone's clock may have been put back since that change.
    const askedAt = Math.max(now().valueOf(), this.#changedAt);
    if (!this.find(id).activity) this.#held.delete(String(id));
    try {
      const { data } = await activityService.getActivityDetail(id, clubId);
      if (!data) throw new Failure('活动不存在');
      if (askedAt >= (this.find(id).askedAt ?? 0)) this.#held.set(String(id), { activity: data, askedAt });
    } catch (cause) {
      const { activity } = this.find(id);
      // Over a broken line what shows stays as old as it is: the next minute asks again.
      if (activity && !isRefusal(cause)) return;
      this.#held.set(String(id), { activity, failure: Failure.from(cause), askedAt });
    }
  }

  /** Its deadline, start or end has passed meanwhile, which changes its state. */
  isOutdated(id: Id): boolean {
    const { activity, askedAt = 0 } = this.find(id);
    const time = now().valueOf();
    if (activity && askedAt < this.#changedAt) return true;
    if (!activity || time - askedAt < allowance / 2) return false;
    return [activity.success_deadline, activity.starttime, activity.endtime]
      .filter((turn) => !isZero(turn))
      .map((turn) => dayjs(turn).valueOf())
      .some((turn) => turn > askedAt - allowance && turn <= time);
  }

  /** Another club, or another visit. */
  clear = () => this.#held.clear();
}

export const told = new ToldActivities();
