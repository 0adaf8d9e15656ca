import { ChatRoom } from 'kovan-chat-helper/ChatRoom';
import type { ImMessage } from 'kovan-chat-helper/types';
import { canReceiveRedPacketMessage } from 'kovan-red-package/PacketModel';
import { redPacketRenderers } from 'kovan-red-package/renderers';
import { rootStore } from 'kovan-state/rootStore';
import type { ClubVisit } from '@/stores/club/ClubVisit';
import { activityCache } from './activityCache';
import { isEmptyMessage, messageCards } from './messageCards';

/** The chat room of a club's members, shown on its home page. */
export class ClubRoom extends ChatRoom {
  readonly showsSenderNames = true;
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

  /**
   * Whether the user can't chat here. True for staff, who have no player account but can still manage the
   * club.
   */
  get isClosed() {
    return !Number(this.userId);
  }

  /** Opens the room. If that fails, rejects with a message for the user, who can stay and try again. */
  async open() {
    activityCache.clear();
    this.#visit = rootStore.club.chatControllerInstance.startVisit();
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
    return super.isShown(message) && canReceiveRedPacketMessage(message) && !isEmptyMessage(message);
  }
}
