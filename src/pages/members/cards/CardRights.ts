import { confirm, fetchWith } from 'kovan-state/alerts';
import { type FieldNames, isEdited } from 'kovan-state/catchUp';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { dayText, formDay } from 'kovan-util/date';
import { toYuanWithFen, typedFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { compareStructural, observableRef } from 'mobx';
import { pricesOf } from '@/components/cardFace/rights';
import { getRules, kindOf, numberOf } from '@/components/cardFace/wording';
import { priceFault, type RightsForm } from '@/stores/members/cardForms';
import { type CardKind, fieldsOfKind, listOf } from '@/stores/members/cardKind';
import { pricesText, rightsRequest } from '@/stores/members/cardRequests';
import type { VenueMember } from '@/stores/members/memberService';
import { isEndless, longTermYears } from '@/stores/members/validity';
import { loadPrices, withPrices } from '@/stores/members/venuePrices';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { venueOf } from '@/stores/ofVenue';
import { readCard } from './readCard';

export const MAX_REMARK_LENGTH = 135;

const ruleOf = (card: MemberCard) => getRules(card) as Partial<CardKind>;

/** A booking changes a card's count as it changes its balance. */
const fieldsOf = (card: MemberCard): RightsForm => ({
  valid_time_end: isEndless(card)
    ? now().add(longTermYears, 'year').format('YYYY-MM-DD')
    : (card.valid_time_end ?? ''),
  limit_order: numberOf(card.limit_mode) ? numberOf(card.usable_count) : numberOf(card.limit_order) || 1,
  balance: toYuanWithFen(card.balance),
  is_auto_disable: numberOf(card.is_auto_disable),
  is_recharge: numberOf(ruleOf(card).is_recharge),
  discount_desc: listOf(ruleOf(card).discount_desc),
  remark: card.remark ?? '',
});

/** What a card grants, or would by a form, as the servers write it: what was typed as it stands is no change. */
function rightsOf(card: MemberCard, form = fieldsOf(card)): RightsForm {
  const rule = ruleOf(card);
  const { id: _, ...rights } = rightsRequest(card, rule, form);
  return { ...rights, discount_desc: listOf(pricesText(form.discount_desc, rule.discount_mode)) };
}

/**
 * The rights of one held card while they are edited. A save replaces them all, and others pay with the card or
 * change it meanwhile.
 */
export class CardRights extends RecordForm<RightsForm> {
  @observableRef accessor card: MemberCard;
  readonly #member: VenueMember;

  constructor(card: MemberCard, member: VenueMember) {
    super(rightsOf(card));
    this.card = card;
    this.#member = member;
  }

  /** An amount that was typed as it stands is no change. */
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

  /** Its free bookings are counted in all, not by the day. */
  get isInAll(): boolean {
    return numberOf(this.card.limit_mode) !== 0;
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
        test: (end) => formDay(end) > formDay(card.recharge_time),
        message: `有效期不能小于原开始时间(${dayText(card.recharge_time)})`,
      },
      { field: 'balance', test: (yuan) => yuan.trim() !== '', message: '请填写余额' },
      {
        field: 'balance',
        test: (yuan) => yuan === known.balance || typedFen(yuan) >= 0,
        message: '请填写正确的余额',
      },
    ];
  }

  loadPrices() {
    return loadPrices(this, venueOf(this.#member));
  }

  #countText({ limit_order }: RightsForm) {
    return `${this.isInAll ? '剩余可用' : '每天最多可订场'}${limit_order}次`;
  }

  #priceText({ discount_desc }: RightsForm) {
    const { card_type } = this.card;
    const prices = pricesOf({ ...getRules(this.card), card_type, discount_desc });
    return prices.map((texts) => texts.join('，')).join('\n');
  }

  readonly #names: FieldNames<RightsForm> = {
    valid_time_end: ({ valid_time_end }) => `有效期至：${dayText(valid_time_end)}`,
    limit_order: (now) => this.#countText(now),
    balance: ({ balance }) => `余额：${balance}元`,
    discount_desc: (now) => this.#priceText(now),
    remark: '备注',
  };

  /** What the manager agrees to; of a changed balance also what it was. */
  get question() {
    const { data, known } = this;
    const count = this.isFree ? `\n\n${this.#countText(data)}` : '';
    return {
      title: `确认修改有效期至${dayText(data.valid_time_end)}${count}?`,
      contentText:
        data.balance === known.balance ? undefined : `余额由${known.balance}元改为${data.balance}元`,
    };
  }

  async #follow(): Promise<boolean> {
    this.data = rightsOf(this.card, this.data);
    const reading = fetchWith('readCard', () => whileHere(readCard(this.card, this.#member)));
    const record = reading.then((card) => withPrices(rightsOf(card), this.known.discount_desc));
    if (!(await this.catchUp(record, this.#names).catch(this.rejectWith))) return false;
    this.card = await reading;
    return true;
  }

  /** Asks first, and again when the answer has gone out of date before it was given. Answers whether it has saved. */
  async save(): Promise<boolean> {
    let agreed: object | undefined;
    let read: object | undefined;
    while (await this.#follow()) {
      // What it follows may have been read before a question. Others pay with the card while that is open.
      const isLatest = compareStructural(read, this.known);
      read = this.known;
      if (compareStructural(agreed, this.question)) {
        if (!isLatest) continue;
        const rights = rightsRequest(this.card, ruleOf(this.card), this.data);
        const stadium_id = venueOf(this.#member);
        await rootStore.stadiumVipSetting.postEditVipCardDate({ ...rights, stadium_id }, this.saving);
        return true;
      }
      agreed = this.question;
      if (!(await confirm(agreed))) return false;
    }
    return false;
  }
}
