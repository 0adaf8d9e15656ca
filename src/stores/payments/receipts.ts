import { Base } from 'kovan-state/Base';
import { kept } from 'kovan-state/userVenueStorage';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { observable, runInAction } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    receipts: ReceiptsStore;
  }
}

/** For so long WeChat goes on telling the servers of a payment. */
const day = 24 * 60 * 60 * 1000;

const keyOf = (subject: string) => `paid-${subject}`;

/**
 * Payments that WeChat has confirmed and the servers may not have heard of yet. They outlast the screen and the
 * app, so that nobody is asked to pay again. A subject says what was paid, and for which venue or person.
 */
export class ReceiptsStore extends Base {
  /** When each was paid; 0 for none. */
  readonly #times = observable.map<string, number>();

  /** Reads what the device has kept, which another tab of the browser may have written; `has` knows of it then. */
  async restore(subject: string) {
    const time = Number(await quietly(storage.getAnew(keyOf(subject)))) || 0;
    const known = this.#times.get(subject);
    if (known === undefined || time > known) runInAction(() => this.#times.set(subject, time));
  }

  has(subject: string): boolean {
    const time = this.#times.get(subject);
    return Boolean(time) && Math.abs(now().valueOf() - Number(time)) < day;
  }

  add(subject: string) {
    this.#keep(subject, now().valueOf());
  }

  /** The servers have the payment; from here on their record counts. */
  drop(subject: string) {
    if (this.#times.get(subject)) this.#keep(subject, 0);
  }

  #keep(subject: string, time: number) {
    this.#times.set(subject, time);
    kept.set(keyOf(subject), time);
  }

  override resetUser() {
    this.#times.clear();
  }
}
