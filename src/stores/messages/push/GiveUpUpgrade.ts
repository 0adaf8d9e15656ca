import type { VenueRecord } from 'kovan-stadium/venue/types';
import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { Failure, quietly } from 'kovan-util/failure';
import { fields, post } from 'kovan-util/service';
import { formService } from '../../apply/form/formService';

const postGiveUpStatus = post(
  'stadium-online-progress/give-up-status',
  fields<{ stadium_id: number; status: 0 | 1 }>,
);

/** The venue cooperates without the platform's investment. */
const plainSigning = { cooperate_sign_ways: 1 };

/** The manager has told the customer service to give up the free upgrade of a venue, and is asked to confirm it. */
export class GiveUpUpgrade {
  /** The ids of the venues whose manager has answered since he has signed in. */
  static readonly answered = new Set<number>();

  constructor(readonly venue: VenueRecord) {}

  /** The stores of the application hold the current venue's. */
  get isCurrent() {
    return Number(this.venue.id) === Number(currentScope().venue);
  }

  /** One answer at a time, of whichever button. */
  async answer(givesUp: boolean) {
    const { applyProgress, umengPush } = rootStore;
    GiveUpUpgrade.answered.add(Number(this.venue.id));
    try {
      await sendChange('messages.giveUpUpgrade', {
        send: async () => {
          await postGiveUpStatus({ stadium_id: Number(this.venue.id), status: givesUp ? 1 : 0 });
          if (givesUp) await quietly(this.#signPlainly());
        },
        reload: () => this.isCurrent && applyProgress?.fetchList(),
      });
    } catch (cause) {
      if (Failure.from(cause).busy) return;
    }
    // One that the servers don't take must not keep him from his work: the next start asks again.
    if (umengPush.givingUp === this) umengPush.givingUp = undefined;
  }

  async #signPlainly() {
    const { applyJoin, stadium } = rootStore;
    const { apply_id } = this.isCurrent ? stadium.info : this.venue;
    await formService.postSignWays({ id: Number(apply_id) || 0, ...plainSigning });
    if (this.isCurrent) applyJoin?.syncData(plainSigning);
  }
}
