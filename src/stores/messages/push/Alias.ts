import { push } from 'kovan-platform/push';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { delay } from 'kovan-util/tools';
import { timers } from '../../core/timers';

const maxAttempts = 10;
const retryDelay = (attempt: number) => Math.min(1000 * 2 ** (attempt - 1), 60_000);

/** Storage key for the aliases that still have to be removed from the push service after a sign-out. */
const pendingRemovalsKey = 'formerAlias';

/**
 * Removes an alias from the push service, retrying until it succeeds. Until then, the device keeps receiving
 * messages for the user who has signed out.
 */
async function remove(name: string) {
  ignoreFailure(storage.set(pendingRemovalsKey, true, name));
  const isStillPending = async () => (await storage.getIds(pendingRemovalsKey)).includes(name);
  for (let attempt = 1; ; attempt++) {
    const failure = await push.removeAlias(name).then(() => undefined, Failure.from);
    if (!failure || failure.isUnsupported) return storage.remove(pendingRemovalsKey, name);
    await delay(retryDelay(attempt));
    // Stop if the same user has signed in again.
    if (!(await isStillPending())) return;
  }
}

/** Resumes removals that weren't finished before the app was closed. */
export async function resumeRemovals() {
  const names = await storage.getIds(pendingRemovalsKey);
  if (names.length) ignoreFailure(push.register());
  for (const name of names) ignoreFailure(remove(name));
}

/**
 * The name by which the servers address push messages to this device. Every sign-in creates a new instance.
 */
export class Alias {
  #isRemoved = false;

  constructor(readonly name: string) {
    ignoreFailure(storage.remove(pendingRemovalsKey, name));
  }

  /**
   * Registers the alias. The first attempts usually fail, because the device has no token yet. `prepare` runs
   * before each attempt.
   */
  async register(prepare: () => void) {
    for (let attempt = 1; attempt <= maxAttempts && !this.#isRemoved; attempt++) {
      prepare();
      const failure = await push.setAlias(this.name).then(() => undefined, Failure.from);
      // Undo the registration if the user has signed out in the meantime.
      if (!failure && this.#isRemoved) this.remove();
      if (!failure || failure.isUnsupported) return;
      if (attempt < maxAttempts) await timers.pause(retryDelay(attempt));
    }
  }

  /**
   * Removes the alias, even if it hasn't been registered yet: the service may know it from an earlier start
   * of the app.
   */
  remove() {
    this.#isRemoved = true;
    ignoreFailure(remove(this.name));
  }
}
