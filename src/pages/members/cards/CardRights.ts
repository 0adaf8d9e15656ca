import { confirm, fetchWith } from 'kovan-state/alerts';
import { type FieldLabels, isEdited } from 'kovan-state/catchUp';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { dottedDate, isoDate } from 'kovan-util/date';
import { toYuanWithFen, typedYuanToFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { compareStructural, observableRef } from 'mobx';
import { pricesOf } from '@/components/cardFace/rights';
import { getRules, kindOf, toNumber } from '@/components/cardFace/wording';
import { priceFault, type RightsForm } from '@/stores/members/cardForms';
import { type CardKind, fieldsOfKind, listOf } from '@/stores/members/cardKind';
import { pricesText, rightsRequest } from '@/stores/members/cardRequests';
import type { VenueMember } from '@/stores/members/memberService';
import { hasNoEndDate, longTermYears } from '@/stores/members/validity';
import { loadPrices, withPrices } from '@/stores/members/venuePrices';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { venueIdOf } from '@/stores/venueParams';
import { readCard } from './readCard';

export const MAX_REMARK_LENGTH = 135;

const ruleOf = (card: MemberCard) => getRules(card) as Partial<CardKind>;

/**
 * Returns the form values for a card. `limit_order` is the number of free bookings per day or, if they are
 * limited in total, the number left. Bookings change the number left and the balance, so `save` merges the
 * latest values first.
 */
const fieldsOf = (card: MemberCard): RightsForm => ({
  valid_time_end: hasNoEndDate(card)
    ? now().add(longTermYears, 'year').format('YYYY-MM-DD')
    : (card.valid_time_end ?? ''),
  limit_order: toNumber(card.limit_mode) ? toNumber(card.usable_count) : toNumber(card.limit_order) || 1,
  balance: toYuanWithFen(card.balance),
  is_auto_disable: toNumber(card.is_auto_disable),
  is_recharge: toNumber(ruleOf(card).is_recharge),
  discount_desc: listOf(ruleOf(card).discount_desc),
  remark: card.remark ?? '',
});

/**
 * Returns the benefits of a card, or those that it would have after saving `form`. They are in the format of
 * the request, so that retyping the same value isn't treated as a change.
 */
function rightsOf(card: MemberCard, form = fieldsOf(card)): RightsForm {
  const rule = ruleOf(card);
  const { id: _, ...rights } = rightsRequest(card, rule, form);
  return { ...rights, discount_desc: listOf(pricesText(form.discount_desc, rule.discount_mode)) };
}

/**
 * State of the form for the benefits of a member's card. Saving replaces all benefits, so changes that were
 * made elsewhere meanwhile are merged first, for instance a new balance after the member has paid with the
 * card.
 */
export class CardRights extends RecordForm<RightsForm> {
  @observableRef accessor card: MemberCard;
  readonly #member: VenueMember;

  constructor(card: MemberCard, member: VenueMember) {
    super(rightsOf(card));
    this.card = card;
    this.#member = member;
  }

  /** Whether there are unsaved changes. Retyping the same amount isn't one. */
  override get isChanged() {
    const { card, known, sent, data } = this;
    return isEdited({ known, sent, data: rightsOf(card, data) });
  }

  get shows() {
    return fieldsOfKind(kindOf(this.card));
  }

  get discountMode() {
    return ruleOf(this.card).discount_mode;
  }

  get isFree(): boolean {
    return String(this.card.discount_rate) === '0';
  }

  /** Whether the card's free bookings are limited in total instead of per day. */
  get isLimitedInTotal(): boolean {
    return toNumber(this.card.limit_mode) !== 0;
  }

  get rules(): Rule<RightsForm>[] {
    const { card, known, discountMode } = this;
    const priceFaultOf = (form: RightsForm) =>
      this.shows.prices ? priceFault(form.discount_desc, discountMode) : undefined;
    return [
      {
        field: 'discount_desc',
        test: (_, form) => !priceFaultOf(form),
        message: (form) => priceFaultOf(form)!,
      },
      { field: 'remark', test: (text) => text.length <= MAX_REMARK_LENGTH, message: '备注太长了' },
      { field: 'valid_time_end', test: Boolean, message: '请填写延长日期' },
      {
        field: 'valid_time_end',
        test: (end) => isoDate(end) > isoDate(card.recharge_time),
        message: `有效期不能小于原开始时间(${dottedDate(card.recharge_time)})`,
      },
      { field: 'balance', test: (yuan) => yuan.trim() !== '', message: '请填写余额' },
      {
        field: 'balance',
        test: (yuan) => yuan === known.balance || typedYuanToFen(yuan) >= 0,
        message: '请填写正确的余额',
      },
    ];
  }

  loadPrices() {
    return loadPrices(this, venueIdOf(this.#member));
  }

  #countText({ limit_order }: RightsForm) {
    return `${this.isLimitedInTotal ? '剩余可用' : '每天最多可订场'}${limit_order}次`;
  }

  #priceText({ discount_desc }: RightsForm) {
    const { card_type } = this.card;
    const prices = pricesOf({ ...getRules(this.card), card_type, discount_desc });
    return prices.map((texts) => texts.join('，')).join('\n');
  }

  readonly #names: FieldLabels<RightsForm> = {
    valid_time_end: ({ valid_time_end }) => `有效期至：${dottedDate(valid_time_end)}`,
    limit_order: (now) => this.#countText(now),
    balance: ({ balance }) => `余额：${balance}元`,
    discount_desc: (now) => this.#priceText(now),
    remark: '备注',
  };

  /**
   * Options of the dialog that confirms a save. If the balance changes, the dialog shows the old and the new
   * one.
   */
  get confirmOptions() {
    const { data, known } = this;
    const count = this.isFree ? `\n\n${this.#countText(data)}` : '';
    return {
      title: `确认修改有效期至${dottedDate(data.valid_time_end)}${count}?`,
      contentText:
        data.balance === known.balance ? undefined : `余额由${known.balance}元改为${data.balance}元`,
    };
  }

  async #mergeLatest(): Promise<boolean> {
    this.data = rightsOf(this.card, this.data);
    const latestCard = fetchWith('readCard', () => ifSameScreen(readCard(this.card, this.#member)));
    const record = latestCard.then((card) => withPrices(rightsOf(card), this.known.discount_desc));
    if (!(await this.catchUp(record, this.#names).catch(this.rejectWith))) return false;
    this.card = await latestCard;
    return true;
  }

  /**
   * Saves the benefits after asking for confirmation. The question contains values from the card. If they
   * change in the meantime, it is asked again. Resolves to true if the benefits were saved.
   */
  async save(): Promise<boolean> {
    let confirmed: object | undefined;
    let read: object | undefined;
    while (await this.#mergeLatest()) {
      // Save only if two reads in a row return the same card, because the member may pay with it while a
      // dialog is open.
      const isLatest = compareStructural(read, this.known);
      read = this.known;
      if (compareStructural(confirmed, this.confirmOptions)) {
        if (!isLatest) continue;
        const rights = rightsRequest(this.card, ruleOf(this.card), this.data);
        const stadium_id = venueIdOf(this.#member);
        await rootStore.stadiumVipSetting.postEditVipCardDate({ ...rights, stadium_id }, this.saving);
        return true;
      }
      confirmed = this.confirmOptions;
      if (!(await confirm(confirmed))) return false;
    }
    return false;
  }
}
