import { push } from 'kovan-platform/push';
import { Failure, quietly } from 'kovan-util/failure';
import { timers } from '../../core/timers';

const attempts = 10;
const pauseAfter = (attempt: number) => Math.min(1000 * 2 ** (attempt - 1), 60_000);

/** The name under which the servers reach this device, for the time of one sign-in. */
export class Alias {
  #isRemoved = false;

  constructor(readonly name: string) {}

  /** The first attempts usually fail, for the device has no token yet. `prepare` runs before each. */
  async register(prepare: () => void) {
    for (let attempt = 1; attempt <= attempts && !this.#isRemoved; attempt++) {
      prepare();
      const failure = await push.setAlias(this.name).then(() => undefined, Failure.from);
      // The sign-out came while the service was being asked.
      if (!failure && this.#isRemoved) this.remove();
      if (!failure || failure.isUnsupported) return;
      if (attempt < attempts) await timers.pause(pauseAfter(attempt));
    }
  }

  /** Also one that wasn't registered yet: the service remembers it from an earlier start of the app. */
  remove() {
    this.#isRemoved = true;
    quietly(push.removeAlias(this.name));
  }
}
