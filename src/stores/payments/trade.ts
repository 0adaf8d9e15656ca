import { Base } from 'kovan-state/Base';
import { currentScope, forUser } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observable, observableRef } from 'mobx';
import { openRecord } from '../finance/openRecord';
import { afterMemberChange } from '../members/changes';
import { atVenue } from '../venue/switchVenue';
import { tradeKinds } from './tradeKinds';
import { type CardExtension, type TradeLogRow, tradeService } from './tradeService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    trade: TradeStore;
  }
}

export const TRADE_PAY_TYPE_PLATFORM = 'balance';
export const TRADE_PAY_TYPE_STADIUM = 'stadium_balance';

/** An entry of the filter; `value` is the channel that is asked for. */
interface TradeType {
  id: number;
  label: string;
  value: string;
}

/** The filter until the servers have named their channels. */
export const tradePayTypes: TradeType[] = [
  { id: 0, label: '全部', value: '' },
  { id: 2, label: 'Kovan钱包支付', value: TRADE_PAY_TYPE_PLATFORM },
  { id: 6, label: '场馆会员卡支付', value: TRADE_PAY_TYPE_STADIUM },
  { id: 1, label: '微信支付', value: 'wechat_app' },
];

/**
 * What all trade logs share: the filter by channel with its menu, the totals, and what a row leads to. A list
 * follows the filter by having `params.channel` in its `question`.
 */
export class TradeStore extends Base {
  @observableRef accessor types = tradePayTypes;
  /** The id of the chosen one of `types`. */
  @observable accessor type = 0;
  /** Fen; nothing until it is known for the chosen channel. */
  @observableRef accessor total: { in: number; out: number } | undefined;
  @observable accessor isShow = false;
  /** Who opened the menu; 1 gets a short one. */
  @observable accessor from = 0;
  /** Where the menu stands, in screen units. */
  @observableRef accessor conditionStyle = { left: 0, top: 0 };

  getType(id: number): TradeType | undefined {
    return this.types.find((entry) => entry.id === id);
  }

  get typeText(): string {
    return this.getType(this.type)?.label ?? '全部';
  }

  get params(): { channel?: string } {
    const chosen = this.getType(this.type);
    return chosen ? { channel: chosen.value } : {};
  }

  /** Kept for callers. */
  isIncome({ type }: TradeLogRow): boolean {
    return tradeKinds.income.includes(Number(type));
  }

  /** A card has ended, and can be extended. */
  isStadiumCardExpired({ type, channel_code }: TradeLogRow): boolean {
    return Number(type) === tradeKinds.expired && !channel_code;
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
    this.#choose(0);
  }

  #choose(id: number) {
    if (id !== this.type) this.total = undefined;
    this.type = id;
  }

  setType(id: number) {
    return () => {
      this.#choose(id);
      this.hide();
    };
  }

  /** Without an answer the filter stays as it is. */
  async fetchTypes() {
    const reply = await quietly(forUser(tradeService.getTradeTypes()));
    if (!reply) return;
    const channels = (reply.data ?? []).map((one) => ({ ...one, label: one.name, value: one.code }));
    this.types = [tradePayTypes[0], ...channels];
  }

  /** Of the person who is signed in. A failure is the caller's to show. */
  async fetchTradeTotal(more: { start?: string; end?: string; channel?: string } = {}) {
    const { user, venue } = currentScope();
    const request = tradeService.getTradeTotal({ ...this.params, ...more, user_id: user, stadium_id: venue });
    const { data } = await whileAsked(() => [currentScope(), this.type], request);
    this.total = { in: data?.in ?? 0, out: data?.out ?? 0 };
    return data;
  }

  postVipCardTimeExpand(extension: CardExtension) {
    return this.sendChange('timeExpand', {
      send: () => tradeService.postVipCardTimeExpand(extension),
      done: '延长成功',
      reload: afterMemberChange,
    });
  }

  async tapLogDetail(row: TradeLogRow) {
    const { api, page_key, param } = row.click ?? {};
    if (!api) return;
    const { permission, nav } = this.rootStore;
    // The wallet has rows of all the person's venues.
    if (!(await atVenue(row.stadium_id))) return;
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
