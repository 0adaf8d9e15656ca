import type { VenueRecord } from 'kovan-stadium/venue/types';
import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { post, typedParams } from 'kovan-util/service';
import { formService } from '../../apply/form/formService';

const postGiveUpStatus = post(
  'stadium-online-progress/give-up-status',
  typedParams<{ stadium_id: number; status: 0 | 1 }>,
);

/** For a venue's application: says that the company that runs the platform doesn't invest in the venue. */
const withoutInvestment = { cooperate_sign_ways: 1 };

/**
 * Asks the manager to confirm what they told customer service: that the venue is giving up the free upgrade
 * to an AI venue.
 */
export class GiveUpUpgrade {
  /** Ids of the venues for which the manager has answered since signing in. */
  static readonly answered = new Set<number>();

  constructor(readonly venue: VenueRecord) {}

  /** Whether the question is about the current venue, the only one whose application the stores contain. */
  get isCurrent() {
    return Number(this.venue.id) === Number(currentScope().venue);
  }

  /** Sends the manager's answer. Only one answer is sent at a time, whichever button was tapped. */
  async answer(givesUp: boolean) {
    const { applyProgress, umengPush } = rootStore;
    GiveUpUpgrade.answered.add(Number(this.venue.id));
    try {
      await sendChange('messages.giveUpUpgrade', {
        send: async () => {
          await postGiveUpStatus({ stadium_id: Number(this.venue.id), status: givesUp ? 1 : 0 });
          if (givesUp) await ignoreFailure(this.#signWithoutInvestment());
        },
        reload: () => this.isCurrent && applyProgress?.fetchList(),
      });
    } catch (cause) {
      if (Failure.from(cause).busy) return;
    }
    // Close the question even if the request failed, so that the manager isn't blocked. It returns the next
    // time the app starts.
    if (umengPush.giveUpQuestion === this) umengPush.giveUpQuestion = undefined;
  }

  async #signWithoutInvestment() {
    const { applyJoin, stadium } = rootStore;
    const { apply_id } = this.isCurrent ? stadium.info : this.venue;
    await formService.postSignWays({ id: Number(apply_id) || 0, ...withoutInvestment });
    if (this.isCurrent) applyJoin?.syncData(withoutInvestment);
  }
}
