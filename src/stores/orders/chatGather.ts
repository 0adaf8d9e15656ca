import { Base } from 'kovan-state/Base';
import { ifSameVenue, screenKey } from 'kovan-state/scope';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { delay } from 'kovan-util/tools';
import { computed, observableRef } from 'mobx';
import type { BillRecord } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    chatGather: ChatGatherStore;
  }
}

type Key = 'active' | 'start_time' | 'bill_time';

/** The servers' sort codes for each key: ascending after one tap on the key, descending after two. */
const codes: Record<Key, [once: number, twice: number]> = {
  bill_time: [2, 1],
  active: [6, 5],
  start_time: [4, 3],
};

const unsorted: Record<Key, number> = { active: 0, start_time: 0, bill_time: 0 };

interface OrderList {
  list?: BillRecord[];
  updateItem?(index: number, row: BillRecord): unknown;
  onRefresh(): unknown;
  onHeaderRefresh(): unknown;
}

/** Delay in milliseconds before the list reloads: the servers need a moment to update `is_talk`. */
const countDelay = 1000;

/** Opens the chats between players and the venue about orders, and sorts the list of these chats. */
export class ChatGatherStore extends Base {
  /** State of each sort key: 0 off, 1 ascending, 2 descending. At most one key is on. */
  @observableRef accessor condition = unsorted;
  #list: OrderList | undefined;

  @computed get order_type(): number | '' {
    const key = (Object.keys(codes) as Key[]).find((one) => this.condition[one]);
    return key ? codes[key][this.condition[key] - 1]! : '';
  }

  /** Id of the order whose chat is the visible screen; empty if there is none. */
  @computed get openChatOrderId(): string {
    const { name, params } = this.rootStore.nav.topRoute ?? {};
    const { chatParams } = (params ?? {}) as { chatParams?: { orderId?: string } };
    return (name === 'Chat' && chatParams?.orderId) || '';
  }

  /**
   * Sets `is_talk` on an order's row once its chat has been opened. Then reloads the list, and lowers the
   * home screen's count of orders without a chat.
   */
  async markTalkedTo(orderId: string) {
    const rows = this.#list?.list ?? [];
    const index = rows.findIndex(({ id, is_talk }) => String(id) === orderId && !Number(is_talk));
    if (index < 0) return;
    this.#list?.updateItem?.(index, { ...rows[index]!, is_talk: 1 });
    await ifSameVenue(delay(countDelay));
    this.refresh();
    const { home } = this.rootStore;
    const count = home.getFigure('unspeakCount');
    if (count) home.unspeakCount = count - 1;
  }

  /** Returns the tap handler that opens an order's chat. */
  goChat(orderId: number | string = 0) {
    return async () => {
      const { nav, stadiumManager } = this.rootStore;
      const userId = await ifUnchanged(screenKey, stadiumManager.getPlayerId()).catch(this.rejectWith);
      // Only the manager can chat: other staff have no account as a player.
      if (!userId) return this.toast('只有馆长可以进入订单聊天');
      const chatParams = {
        userId: String(userId),
        orderId: String(orderId),
        enableInvite: false,
        platform: 'b',
      };
      nav.open('Chat', { chatParams });
    };
  }

  toggleCondition(key: Key) {
    this.condition = { ...unsorted, [key]: (this.condition[key] + 1) % 3 };
    this.refresh();
  }

  setRef(list?: OrderList) {
    this.#list = list;
    return this;
  }
  refresh() {
    this.#list?.onRefresh();
    this.#list?.onHeaderRefresh();
  }

  resetUser() {
    this.condition = unsorted;
    this.setRef();
  }
}
