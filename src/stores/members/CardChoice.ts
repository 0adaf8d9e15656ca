import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { dottedDate } from 'kovan-util/date';
import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { filter, isMobile } from 'kovan-util/phone';
import { observable, observableRef } from 'mobx';
import { isValidForever } from './validity';
import { type CardSelection, type MemberCard, vipSettingService } from './vipSettingService';

const noCards: CardSelection = { id: 0, balance: 0, expired: '', count: 0 };

export function validityOf({ created_time, valid_time_end }: Partial<MemberCard>): string {
  if (!valid_time_end) return '';
  return isValidForever({ valid_time_end })
    ? '永久有效'
    : `${dottedDate(created_time)}-${dottedDate(valid_time_end)}`;
}

/** The membership card used to pay for a player's bookings. The player is identified by mobile number. */
export class CardChoice {
  @observableRef accessor chosen = noCards;
  /**
   * Whether the player's cards have loaded. While this is "loading" or "failed", a `chosen.count` of 0
   * doesn't mean that the player has no cards.
   */
  @observable accessor state: 'loading' | 'failed' | 'known' = 'known';
  #mobile: string | undefined;
  #more: { id: number } | undefined;
  #run = 0;
  readonly #choose;

  /**
   * `choose` receives the card that the servers suggest, and returns the one to use until the manager picks
   * another.
   */
  constructor(choose: (suggested: CardSelection) => Partial<CardSelection> = (suggestion) => suggestion) {
    this.#choose = choose;
  }

  /**
   * Loads the cards for a changed mobile number. The previous player's card is removed immediately, so that
   * it can't be charged. `more` identifies a block booking.
   */
  async lookUp(mobile: string, more?: { id: number }) {
    const digits = filter(mobile);
    if (digits === this.#mobile) return;
    this.#mobile = digits;
    this.#more = more;
    await this.load();
  }

  /** Loads the cards for the current mobile number. Call this again to retry after a failure. */
  async load() {
    const params = { ...this.#more, stadium_id: currentScope().venue, mobile: this.#mobile };
    // Cards belong to a complete mobile number, or to a block booking that was saved without one. In all
    // other cases there are none, so it doesn't matter if the request fails.
    const mayHaveCards = isMobile(this.#mobile) || (!this.#mobile && Number(this.#more?.id) > 0);
    this.#run++;
    this.chosen = noCards;
    this.state = mayHaveCards ? 'loading' : 'known';
    try {
      const request = vipSettingService.postVipCardList(params);
      const { data } = await ifUnchanged(() => [currentScope(), this.#run], request);
      this.chosen = { ...noCards, ...this.#choose({ ...noCards, ...data }) };
      this.state = 'known';
    } catch (cause) {
      // Show no toast: the manager didn't ask for the cards, and can book without one.
      if (mayHaveCards && !Failure.from(cause).stale) this.state = 'failed';
    }
  }

  /** Deselects the card, so that none of the player's cards is charged. */
  deselect() {
    this.chosen = { ...noCards, count: this.chosen.count };
  }

  /** Lets the manager choose one of the player's cards, or none. */
  pick() {
    const { id, count } = this.chosen;
    if (!id && !count) return;
    const mobile = this.#mobile;
    const doBack = (card?: MemberCard) => {
      if (mobile !== this.#mobile) return;
      if (card) this.chosen = { id: card.id, balance: card.balance, expired: validityOf(card), count };
      else this.deselect();
    };
    rootStore.nav.navigate('BlockVipPick', { mobile, cardid: id, id: currentScope().venue, doBack });
  }
}
