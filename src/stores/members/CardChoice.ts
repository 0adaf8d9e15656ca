import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { dayText } from 'kovan-util/date';
import { Failure } from 'kovan-util/failure';
import { filter, isMobile } from 'kovan-util/phone';
import { whileAsked } from 'kovan-util/question';
import { observable, observableRef } from 'mobx';
import { isForEver } from './validity';
import { type HeldCards, type MemberCard, vipSettingService } from './vipSettingService';

const noCards: HeldCards = { id: 0, balance: 0, expired: '', count: 0 };

export function validityOf({ created_time, valid_time_end }: Partial<MemberCard>): string {
  if (!valid_time_end) return '';
  return isForEver({ valid_time_end }) ? '永久有效' : `${dayText(created_time)}-${dayText(valid_time_end)}`;
}

/** Which membership card pays for the bookings of a player, who is known by a mobile number. */
export class CardChoice {
  @observableRef accessor held = noCards;
  /** Until it is known, that no cards are held says nothing about the player. */
  @observable accessor state: 'loading' | 'failed' | 'known' = 'known';
  #mobile: string | undefined;
  #more: { id: number } | undefined;
  #run = 0;
  readonly #choose;

  /** The servers name a card. `choose` answers which one pays, though nobody has chosen it. */
  constructor(choose: (named: HeldCards) => Partial<HeldCards> = (named) => named) {
    this.#choose = choose;
  }

  /** For every change of the number: the card of somebody else must not pay, not even for a moment. `more` names a block. */
  async lookUp(mobile: string, more?: { id: number }) {
    const digits = filter(mobile);
    if (digits === this.#mobile) return;
    this.#mobile = digits;
    this.#more = more;
    await this.load();
  }

  /** Asks for the cards of that number; again after a failure. */
  async load() {
    const params = { ...this.#more, stadium_id: currentScope().venue, mobile: this.#mobile };
    // Half a number has no cards, whatever becomes of the question. A block that was saved without one may have.
    const isWhole = isMobile(this.#mobile) || (!this.#mobile && Number(this.#more?.id) > 0);
    this.#run++;
    this.held = noCards;
    this.state = isWhole ? 'loading' : 'known';
    try {
      const request = vipSettingService.postVipCardList(params);
      const { data } = await whileAsked(() => [currentScope(), this.#run], request);
      this.held = { ...noCards, ...this.#choose({ ...noCards, ...data }) };
      this.state = 'known';
    } catch (cause) {
      // Without a toast: nobody asked for the cards, and a booking doesn't need one.
      if (isWhole && !Failure.from(cause).stale) this.state = 'failed';
    }
  }

  /** None of the player's cards pays. */
  drop() {
    this.held = { ...noCards, count: this.held.count };
  }

  /** Lets the manager choose one of the player's cards, or none. */
  pick() {
    const { id, count } = this.held;
    if (!id && !count) return;
    const mobile = this.#mobile;
    const doBack = (card?: MemberCard) => {
      if (mobile !== this.#mobile) return;
      if (card) this.held = { id: card.id, balance: card.balance, expired: validityOf(card), count };
      else this.drop();
    };
    rootStore.nav.navigate('BlockVipPick', { mobile, cardid: id, id: currentScope().venue, doBack });
  }
}
