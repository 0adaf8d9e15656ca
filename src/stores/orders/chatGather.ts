import { Base } from 'kovan-state/Base';
import { inScope, place } from 'kovan-state/scope';
import { whileAsked } from 'kovan-util/question';
import { delay } from 'kovan-util/tools';
import { computed, observableRef } from 'mobx';
import type { BillRecord } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    chatGather: ChatGatherStore;
  }
}

type Key = 'active' | 'start_time' | 'bill_time';

/** The list's codes for a key that was tapped once and twice. */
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

/** The servers take a moment to count an order as talked to. */
const countDelay = 1000;

/** The talk between players and venue that every order has: the way in, and the order of its list. */
export class ChatGatherStore extends Base {
  /** 0 off, then 1 and 2; at most one is on. */
  @observableRef accessor condition = unsorted;
  #list: OrderList | undefined;

  @computed get order_type(): number | '' {
    const key = (Object.keys(codes) as Key[]).find((one) => this.condition[one]);
    return key ? codes[key][this.condition[key] - 1]! : '';
  }

  /** The order whose room is on top. */
  @computed get openRoom(): string {
    const { name, params } = this.rootStore.nav.topRoute ?? {};
    const { chatParams } = (params ?? {}) as { chatParams?: { orderId?: string } };
    return (name === 'Chat' && chatParams?.orderId) || '';
  }

  /** Its room has opened: the venue talks to the players of that order now. */
  async noteTalk(orderId: string) {
    const rows = this.#list?.list ?? [];
    const index = rows.findIndex(({ id, is_talk }) => String(id) === orderId && !Number(is_talk));
    if (index < 0) return;
    this.#list?.updateItem?.(index, { ...rows[index]!, is_talk: 1 });
    await inScope(delay(countDelay));
    this.refresh();
    const { home } = this.rootStore;
    const count = home.known('unspeakCount');
    if (count) home.unspeakCount = count - 1;
  }

  /** Answers what a tap does. */
  goChat(orderId: number | string = 0) {
    return async () => {
      const { nav, stadiumManager } = this.rootStore;
      const userId = await whileAsked(place, stadiumManager.getPlayerId()).catch(this.rejectWith);
      // The players' side knows nobody else of the venue.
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
