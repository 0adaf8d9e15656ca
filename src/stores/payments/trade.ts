import { Base } from 'kovan-state/Base';
import { currentScope, ifSameUser } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { observable, observableRef } from 'mobx';
import { openRecord } from '../finance/openRecord';
import { afterMemberChange } from '../members/changes';
import { switchToVenue } from '../venue/switchVenue';
import { type CardExtension, type TradeLogRow, tradeService } from './tradeService';
import { tradeTypes } from './tradeTypes';

declare module 'kovan-state/rootStore' {
  interface Stores {
    trade: TradeStore;
  }
}

export const TRADE_PAY_TYPE_PLATFORM = 'balance';
export const TRADE_PAY_TYPE_STADIUM = 'stadium_balance';

/** An option of the filter by payment channel. `value` is the channel to request; empty for all channels. */
interface ChannelOption {
  id: number;
  label: string;
  value: string;
}

/** Options of the filter by payment channel, until those of the servers are loaded. */
export const tradePayTypes: ChannelOption[] = [
  { id: 0, label: '全部', value: '' },
  { id: 2, label: 'Kovan钱包支付', value: TRADE_PAY_TYPE_PLATFORM },
  { id: 6, label: '场馆会员卡支付', value: TRADE_PAY_TYPE_STADIUM },
  { id: 1, label: '微信支付', value: 'wechat_app' },
];

/**
 * State shared by all lists of transactions: the filter by payment channel, its menu, and the totals. Also
 * handles taps on the rows. A list only follows the filter if its `queryKey` contains `params.channel`.
 */
export class TradeStore extends Base {
  @observableRef accessor types = tradePayTypes;
  /** Id of the chosen entry of `types`. */
  @observable accessor type = 0;
  /** Totals in fen; `undefined` until they are loaded for the chosen channel. */
  @observableRef accessor total: { in: number; out: number } | undefined;
  @observable accessor isShow = false;
  /** 1 if the menu was opened from the wallet, which gets a shorter menu; otherwise 0. */
  @observable accessor from = 0;
  /** Position of the menu, in screen units (see `getSize`). */
  @observableRef accessor conditionStyle = { left: 0, top: 0 };

  getType(id: number): ChannelOption | undefined {
    return this.types.find((entry) => entry.id === id);
  }

  get typeText(): string {
    return this.getType(this.type)?.label ?? '全部';
  }

  get params(): { channel?: string } {
    const chosen = this.getType(this.type);
    return chosen ? { channel: chosen.value } : {};
  }

  /** Unused here, kept for code outside this repository. */
  isIncome({ type }: TradeLogRow): boolean {
    return tradeTypes.income.includes(Number(type));
  }

  /** Whether the row records the expiry of a card that can still be extended. */
  isStadiumCardExpired({ type, channel_code }: TradeLogRow): boolean {
    return Number(type) === tradeTypes.expired && !channel_code;
  }

  typeTitle({ remark }: TradeLogRow): string {
    return remark ?? '';
  }

  show(from = 0) {
    this.isShow = true;
    this.from = from;
  }

  hide() {
    this.isShow = false;
    this.from = 0;
  }

  reset() {
    this.resetType();
    this.total = undefined;
    this.from = 0;
  }

  resetType() {
    this.#selectType(0);
  }

  #selectType(id: number) {
    if (id !== this.type) this.total = undefined;
    this.type = id;
  }

  setType(id: number) {
    return () => {
      this.#selectType(id);
      this.hide();
    };
  }

  /** Loads the payment channels for the filter. If that fails, the filter stays as it is. */
  async fetchTypes() {
    const reply = await ignoreFailure(ifSameUser(tradeService.getTradeTypes()));
    if (!reply) return;
    const channels = (reply.data ?? []).map((one) => ({ ...one, label: one.name, value: one.code }));
    this.types = [tradePayTypes[0], ...channels];
  }

  /** Loads the totals of the signed-in user. The caller has to show errors. */
  async fetchTradeTotal(more: { start?: string; end?: string; channel?: string } = {}) {
    const { user, venue } = currentScope();
    const request = tradeService.getTradeTotal({ ...this.params, ...more, user_id: user, stadium_id: venue });
    const { data } = await ifUnchanged(() => [currentScope(), this.type], request);
    this.total = { in: data?.in ?? 0, out: data?.out ?? 0 };
    return data;
  }

  postVipCardTimeExpand(extension: CardExtension) {
    return this.sendChange('timeExpand', {
      send: () => tradeService.postVipCardTimeExpand(extension),
      successText: '延长成功',
      reload: afterMemberChange,
    });
  }

  async tapLogDetail(row: TradeLogRow) {
    const { api, page_key, param } = row.click ?? {};
    if (!api) return;
    const { permission, nav } = this.rootStore;
    // Switch to the transaction's venue: the wallet lists the transactions of all the user's venues.
    if (!(await switchToVenue(row.stadium_id))) return;
    if (page_key === 'BillDetail' && (await permission.allows('stadium-bill-manage')))
      nav.push('BillDetail', param);
    if (page_key === 'SettledAccountDetail') await openRecord(param, row);
  }

  resetVenue() {
    this.reset();
    this.hide();
  }

  resetUser() {
    this.types = tradePayTypes;
  }
}
