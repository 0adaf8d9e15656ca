import { push } from 'kovan-platform/push';
import { Failure, quietly } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { delay } from 'kovan-util/tools';
import { timers } from '../../core/timers';

const attempts = 10;
const pauseAfter = (attempt: number) => Math.min(1000 * 2 ** (attempt - 1), 60_000);

/** Notes the names that a sign-out has given up and the service still knows. */
const formerKey = 'formerAlias';

/** Messages for whoever has signed out go on coming until the service confirms it: a lost line only delays that. */
async function remove(name: string) {
  quietly(storage.set(formerKey, true, name));
  const isFormer = async () => (await storage.getIds(formerKey)).includes(name);
  for (let attempt = 1; ; attempt++) {
    const failure = await push.removeAlias(name).then(() => undefined, Failure.from);
    if (!failure || failure.isUnsupported) return storage.remove(formerKey, name);
    await delay(pauseAfter(attempt));
    // The same person may have signed in again.
    if (!(await isFormer())) return;
  }
}

/** Goes on with what the app had no time for before it ended. */
export async function removeFormer() {
  const names = await storage.getIds(formerKey);
  if (names.length) quietly(push.register());
  for (const name of names) quietly(remove(name));
}

/** The name under which the servers reach this device, for the time of one sign-in. */
export class Alias {
  #isRemoved = false;

  constructor(readonly name: string) {
    quietly(storage.remove(formerKey, name));
  }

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
    quietly(remove(this.name));
  }
}
