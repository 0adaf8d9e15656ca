import { Base } from 'kovan-state/Base';
import { safeStorage } from 'kovan-state/userVenueStorage';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { observable, runInAction } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    receipts: ReceiptsStore;
  }
}

/**
 * How long the app relies on a stored payment, in milliseconds: one day, because that is how long WeChat
 * keeps notifying the servers of a payment.
 */
const day = 24 * 60 * 60 * 1000;

const keyOf = (subject: string) => `paid-${subject}`;

/**
 * Remembers payments that WeChat has confirmed but the servers may not know about yet, so that nobody is
 * asked to pay twice. They are stored on the device and survive a restart of the app. `subject` identifies
 * what was paid for, and the venue or user that it was paid for.
 */
export class ReceiptsStore extends Base {
  /** Time of each payment in epoch milliseconds, by subject. 0 if there was none. */
  readonly #times = observable.map<string, number>();

  /**
   * Loads a stored payment from the device. It may have been added before the app was restarted, or in
   * another browser tab. Call this before `has`, which only knows the payments that this store has loaded or
   * added.
   */
  async restore(subject: string) {
    const time = Number(await ignoreFailure(storage.getAnew(keyOf(subject)))) || 0;
    const known = this.#times.get(subject);
    if (known === undefined || time > known) runInAction(() => this.#times.set(subject, time));
  }

  has(subject: string): boolean {
    const time = this.#times.get(subject);
    return Boolean(time) && Math.abs(now().valueOf() - Number(time)) < day;
  }

  add(subject: string) {
    this.#save(subject, now().valueOf());
  }

  /**
   * Forgets the payment. Call this once the servers know about it, because their record is then the one to
   * rely on.
   */
  drop(subject: string) {
    if (this.#times.get(subject)) this.#save(subject, 0);
  }

  #save(subject: string, time: number) {
    this.#times.set(subject, time);
    safeStorage.set(keyOf(subject), time);
  }

  override resetUser() {
    this.#times.clear();
  }
}
