import { ChatRoom } from 'kovan-chat-helper/ChatRoom';
import type { ImMessage } from 'kovan-chat-helper/types';
import { canReceiveRedPacketMessage } from 'kovan-red-package/PacketModel';
import { redPacketRenderers } from 'kovan-red-package/renderers';
import { rootStore } from 'kovan-state/rootStore';
import type { ClubVisit } from '@/stores/club/ClubVisit';
import { isBlank, messageCards } from './messageCards';
import { told } from './toldActivities';

/** The talk of a club's members, which is its home. */
export class ClubRoom extends ChatRoom {
  readonly hasNames = true;
  readonly renderers = {
    side: redPacketRenderers.side,
    center: { ...messageCards, ...redPacketRenderers.center },
  };
  readonly #club = rootStore.club.info;
  readonly requestParams = {
    user_id: this.userId,
    club_id: this.#club.id,
    stadium_id: this.#club.stadium_id ?? 0,
  };
  #visit: ClubVisit | undefined;

  /** Staff are nobody for the players' side: they may run the club, but not talk. */
  get isClosed() {
    return !Number(this.userId);
  }

  /** Fails with a text for the user, who stays: another try may work. */
  async open() {
    told.clear();
    this.#visit = rootStore.club.chatControllerInstance.enter();
    if (this.isClosed) return;
    this.enter();
    await this.connect();
  }

  connect = () => this.join(String(this.#club.session_id ?? ''));

  readonly onBusy = (isBusy: boolean) => {
    if (this.#visit) this.#visit.isBusy = isBusy;
  };

  async leave() {
    const read = super.leave();
    await this.#visit?.end(read);
  }

  protected isShown(message: ImMessage) {
    return super.isShown(message) && canReceiveRedPacketMessage(message) && !isBlank(message);
  }
}
