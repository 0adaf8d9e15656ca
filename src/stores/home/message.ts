import { Base } from 'kovan-state/Base';
import { currentScope } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { leadingNumber } from 'kovan-util/number';
import { get } from 'kovan-util/service';
import { computed, observable } from 'mobx';
import { indexEvent } from '../messages/events';

declare module 'kovan-state/rootStore' {
  interface Stores {
    message: MessageStore;
  }
}

const getStatus = get('notification/status', (stadium_id: number) => ({ stadium_id }), {
  quiet: true,
}).returns<number | string>();

/** Counts the venue's unread notices. */
export class MessageStore extends Base {
  @observable accessor count = 0;
  /**
   * Id of the venue that `count` belongs to. On the home screen of a venue that isn't approved yet, this can
   * be another venue than the current one.
   */
  venueId = 0;
  #latestRequestId = 0;

  @computed get hasNew(): boolean {
    return this.count > 0;
  }

  /** Loads the number of unread notices. Never rejects: if the request fails, the last count is kept. */
  async getData(venueId: number = this.venueId || currentScope().venue): Promise<number | undefined> {
    if (!venueId) return undefined;
    if (venueId !== this.venueId) this.count = 0;
    this.venueId = venueId;
    this.#latestRequestId++;
    try {
      const { data } = await ifUnchanged(() => [currentScope(), this.#latestRequestId], getStatus(venueId));
      this.count = leadingNumber(data);
      return this.count;
    } catch {
      return undefined;
    }
  }

  /**
   * Reloads the message centre and the number of unread notices. Call this when a notice has arrived, or may
   * have arrived. Doesn't reload an open list of notices: that would mark the new ones as read although
   * nobody has seen them.
   */
  addNewMessageWithSubType() {
    eventBus.emit(indexEvent);
    return this.getData();
  }

  /**
   * Resets the count when the manager opens a category of notices. Drops the response to a running request,
   * because its count would be outdated.
   */
  clear() {
    this.#latestRequestId++;
    this.count = 0;
  }

  resetVenue() {
    this.count = this.venueId = 0;
  }
}
