import { confirm, fetchWith } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { dayText, formDay } from 'kovan-util/date';
import { toYuanWithFen, typedFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { observableRef } from 'mobx';
import { getRules, kindOf, numberOf } from '@/components/cardFace/wording';
import { priceFault, type RightsForm } from '@/stores/members/cardForms';
import { type CardKind, fieldsOfKind, listOf } from '@/stores/members/cardKind';
import { rightsRequest } from '@/stores/members/cardRequests';
import type { VenueMember } from '@/stores/members/memberService';
import { isEndless, longTermYears } from '@/stores/members/validity';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { venueOf } from '@/stores/ofVenue';
import { readCard } from './readCard';

export const MAX_REMARK_LENGTH = 135;

const ruleOf = (card: MemberCard) => getRules(card) as Partial<CardKind>;

/** What a card holds now. A booking changes its count as it changes its balance. */
const rightsOf = (card: MemberCard): RightsForm => ({
  valid_time_end: isEndless(card)
    ? now().add(longTermYears, 'year').format('YYYY-MM-DD')
    : (card.valid_time_end ?? ''),
  limit_order: numberOf(card.limit_mode) ? numberOf(card.usable_count) : numberOf(card.limit_order) || 1,
  balance: undefined,
  is_auto_disable: numberOf(card.is_auto_disable),
  is_recharge: numberOf(ruleOf(card).is_recharge),
  discount_desc: listOf(ruleOf(card).discount_desc),
  remark: card.remark ?? '',
});

/**
 * The rights of one held card while they are edited. A save replaces them all, and others pay with the card or
 * change it meanwhile: whatever wasn't touched here follows the card as it is read anew.
 */
export class CardRights extends FormBase<RightsForm> {
  @observableRef accessor card: MemberCard;
  readonly #member: VenueMember;

  constructor(card: MemberCard, member: VenueMember) {
    super(rightsOf(card));
    this.card = card;
    this.#member = member;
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

  /** The fields that differ from the card. A balance that was typed as it stands is none of them. */
  #edits(): Partial<RightsForm> {
    const held = rightsOf(this.card);
    const differs = ([name, value]: [string, unknown]) =>
      name === 'balance'
        ? value !== undefined && typedFen(String(value)) !== numberOf(this.card.balance)
        : JSON.stringify(value) !== JSON.stringify(held[name as keyof RightsForm]);
    return Object.fromEntries(Object.entries(this.data).filter(differs));
  }

  isChanged(): boolean {
    return Object.keys(this.#edits()).length > 0;
  }

  get rules(): Rule<RightsForm>[] {
    const { card, discountMode } = this;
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
      { field: 'balance', test: (yuan) => yuan?.trim() !== '', message: '请填写余额' },
      {
        field: 'balance',
        test: (yuan) => yuan === undefined || typedFen(yuan) >= 0,
        message: '请填写正确的余额',
      },
    ];
  }

  /** What the manager agrees to; of a changed balance also what it was. */
  get question() {
    const { valid_time_end, limit_order } = this.data;
    const { balance } = this.#edits();
    const count = this.isFree ? `\n\n${this.isInAll ? '剩余可用' : '每天最多可订场'}${limit_order}次` : '';
    return {
      title: `确认修改有效期至${dayText(valid_time_end)}${count}?`,
      contentText:
        balance && `余额由${toYuanWithFen(this.card.balance)}元改为${toYuanWithFen(typedFen(balance))}元`,
    };
  }

  async #read() {
    const card = await fetchWith('readCard', () =>
      whileHere(readCard(this.card, this.#member)).catch(this.rejectWith),
    );
    this.data = { ...rightsOf(card), ...this.#edits() };
    this.card = card;
  }

  /** Asks first, and again when the answer has gone out of date before it was given. Answers whether it has saved. */
  async save(): Promise<boolean> {
    await this.#read();
    let agreed: object;
    do {
      agreed = this.question;
      if (!(await confirm(agreed))) return false;
      await this.#read();
    } while (JSON.stringify(agreed) !== JSON.stringify(this.question));
    await rootStore.stadiumVipSetting.postEditVipCardDate({
      ...rightsRequest(this.card, ruleOf(this.card), this.data),
      stadium_id: venueOf(this.#member),
    });
    return true;
  }
}
