import { Base } from 'kovan-state/Base';
import { computed, observableRef } from 'mobx';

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
  onRefresh(): unknown;
  onHeaderRefresh(): unknown;
}

/** The talk between players and venue that every order has: the way in, and the order of its list. */
export class ChatGatherStore extends Base {
  /** 0 off, then 1 and 2; at most one is on. */
  @observableRef accessor condition = unsorted;
  #list: OrderList | undefined;

  @computed get order_type(): number | '' {
    const key = (Object.keys(codes) as Key[]).find((one) => this.condition[one]);
    return key ? codes[key][this.condition[key] - 1]! : '';
  }

  /** Answers what a tap does. */
  goChat(orderId: number | string = 0) {
    return () => {
      const { nav, stadiumManager } = this.rootStore;
      const chatParams = {
        userId: String(stadiumManager.info.user_id ?? ''),
        orderId: String(orderId),
        enableInvite: false,
        platform: 'b',
      };
      nav.navigate('Chat', { chatParams });
    };
  }

  toggleCondition(key: Key) {
    this.condition = { ...unsorted, [key]: (this.condition[key] + 1) % 3 };
    this.refresh();
  }
  toggleActive() {
    this.toggleCondition('active');
  }
  toggleStartTime() {
    this.toggleCondition('start_time');
  }
  toggleBillTime() {
    this.toggleCondition('bill_time');
  }
  resetCondition() {
    this.condition = unsorted;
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
    this.resetCondition();
    this.setRef();
  }
}
