import { Base } from 'kovan-state/Base';
import { currentScope } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { leadingNumber } from 'kovan-util/number';
import { whileAsked } from 'kovan-util/question';
import { get } from 'kovan-util/service';
import { computed, observable } from 'mobx';
import { indexEvent } from '../messages/events';

declare module 'kovan-state/rootStore' {
  interface Stores {
    message: MessageStore;
  }
}

const getStatus = get('notification/status', (stadium_id: number) => ({ stadium_id }), { quiet: true }).gives<
  number | string
>();

/** How many notices of the venue nobody has read yet. */
export class MessageStore extends Base {
  @observable accessor count = 0;
  /** The venue that they are of: over the home of an application not the current one. */
  venueId = 0;
  #asked = 0;

  @computed get hasNew(): boolean {
    return this.count > 0;
  }

  /** Never fails: without an answer the last count stays. */
  async getData(venueId: number = this.venueId || currentScope().venue): Promise<number | undefined> {
    if (!venueId) return undefined;
    if (venueId !== this.venueId) this.count = 0;
    this.venueId = venueId;
    this.#asked++;
    try {
      const { data } = await whileAsked(() => [currentScope(), this.#asked], getStatus(venueId));
      this.count = leadingNumber(data);
      return this.count;
    } catch {
      return undefined;
    }
  }

  /**
   * A notice has arrived, or may have. The message centre shows it; a category that lies open asks for nothing, or what
   * nobody has seen would count as read.
   */
  addNewMessageWithSubType() {
    eventBus.emit(indexEvent);
    return this.getData();
  }

  /** A category is being read; a count that is still on its way is from before. */
  clear() {
    this.#asked++;
    this.count = 0;
  }

  resetVenue() {
    this.count = this.venueId = 0;
  }
}
