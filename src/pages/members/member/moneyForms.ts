import { RecordForm } from 'kovan-state/RecordForm';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen, typedYuanToFen, yuanToFen } from 'kovan-util/money';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { observableRef } from 'mobx';
import type { SummaryRow } from '@/components/dialog/SummaryDialog';
import { memberService, type VenueMember } from '@/stores/members/memberService';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { afterOrderChange } from '@/stores/orders/changes';
import { venueIdOf } from '@/stores/venueParams';
import { readCard, readCards } from '../cards/readCard';

type Fields = Record<'cost' | 'cost_desc' | 'remarks', string>;

/** Converts typed yuan to fen. Returns 0 if the text isn't an amount. */
const fenOf = (typed: string) => typedYuanToFen(typed) || 0;

const yuan = (fen: number) => `¥${toYuanWithFen(fen)}`;

const maxBalance = yuanToFen(100_000);

/** Base class of the forms that add money to a member's card or deduct money from it. */
class MoneyForm extends RecordForm<Fields> {
  constructor(readonly member: VenueMember) {
    super({ cost: '', cost_desc: '', remarks: '' });
  }

  get fen() {
    return fenOf(this.data.cost);
  }

  protected get holder() {
    return { stadium_id: venueIdOf(this.member), user_id: this.member.user_id };
  }
}

/**
 * State of the form that raises a card's balance to the typed amount. The request contains only the
 * difference.
 */
export class BalanceForm extends MoneyForm {
  @observableRef accessor card: MemberCard;

  readonly rules: Rule<Fields>[] = [
    { field: 'cost', test: (cost) => fenOf(cost) !== 0, message: '请填写“修改后金额”' },
    { field: 'cost', test: (cost) => fenOf(cost) >= 0, message: '“修改后金额”不能小于0元' },
    { field: 'cost', test: (cost) => fenOf(cost) <= maxBalance, message: '“修改后金额”不能大于100,000元' },
    { field: 'cost', test: (cost) => fenOf(cost) >= this.balance, message: '“修改后金额”不能小于当前金额' },
    { field: 'cost_desc', test: 'required', message: '请填写“内容”' },
  ];

  constructor(member: VenueMember, card: MemberCard) {
    super(member);
    this.card = card;
  }

  get balance() {
    return Number(this.card.balance) || 0;
  }

  summary(): SummaryRow[] {
    return [
      ['当前金额', yuan(this.balance)],
      ['调整后金额', yuan(this.fen)],
      ['比原来增加', yuan(this.fen - this.balance), 'danger'],
      ['内容', this.data.cost_desc],
      ['备注', this.data.remarks],
    ];
  }

  /**
   * Reloads the card unless the form has unsaved edits. If it has, the card is only read again when the
   * manager submits the form, before the dialog that confirms the new balance.
   */
  reloadUnlessEdited() {
    if (!this.isChanged) ignoreFailure(this.#read());
  }

  /** Reloads the card: the member may have paid with it, or a colleague may have changed it. */
  readCard() {
    return this.fetchWith('readCard', () => this.#read().catch(this.rejectWith));
  }

  async #read() {
    this.card = await readCard(this.card, this.member);
  }

  /**
   * Raises the card's balance by the difference that the manager confirmed. Fails if the balance has changed
   * since.
   */
  submit() {
    const confirmed = this.balance;
    const { cost_desc, remarks: marks } = this.data;
    const before = async () => {
      await this.#read();
      const fault = firstFailure(this.data, this.rules);
      if (fault) throw new Failure(fault.message);
      if (this.balance !== confirmed) throw new Failure('余额已变动，请重新确认');
    };
    const cost = this.fen - confirmed;
    const findExisting = async () => {
      await this.#read();
      return this.balance === this.fen ? true : undefined;
    };
    return this.sendChange<unknown>('submit', {
      before,
      send: () =>
        memberService.postRecharge({ ...this.holder, vip_id: this.card.id, cost, cost_desc, marks }),
      successText: '修改成功',
      reload: afterOrderChange,
      repeatGuard: {
        key: `balance ${this.card.id}`,
        action: '调整余额',
        shownIn: '会员卡余额',
        findExisting,
      },
    });
  }
}

/** State of the form that deducts an amount spent at the counter from one of the member's cards. */
export class SpendingForm extends MoneyForm {
  @observableRef accessor cards: MemberCard[];
  #cardIndex = 0;

  readonly rules: Rule<Fields>[] = [
    { field: 'cost_desc', test: 'required', message: '请填写“账单内容”' },
    { field: 'cost', test: (cost) => fenOf(cost) !== 0, message: '请填写“账单金额”' },
    { field: 'cost', test: (cost) => fenOf(cost) >= 0, message: '“账单金额”不能小于0' },
    { field: 'remarks', test: 'required', message: '请填写“备注”' },
  ];

  constructor(member: VenueMember, memberCards: MemberCard[] = []) {
    super(member);
    this.cards = memberCards.filter(({ status, balance }) => Number(status) === 1 && balance > 0);
  }

  selectCard(index: number) {
    this.#cardIndex = index;
  }

  /** Reloads the cards: the member may have paid with them since the form opened. */
  async readCards() {
    const latestCards = await readCards(this.member);
    this.cards = this.cards.map((card) => latestCards.find(({ id }) => id === card.id) ?? card);
  }

  get card(): MemberCard | undefined {
    return this.cards[this.#cardIndex];
  }

  get title() {
    return `添加${this.card?.card_code ? `NO.${this.card.card_code}` : ''}线下消费记录`;
  }

  summary(): SummaryRow[] {
    return [
      ['支出：'],
      ['账单内容', this.data.cost_desc],
      ['金额', yuan(this.fen).replace(/\.?0+$/, '')],
      ['备注', this.data.remarks],
    ];
  }

  /**
   * Deducts the amount from `card`, the card named in the confirmation dialog. The carousel may have moved to
   * another card since.
   */
  submit(card?: MemberCard) {
    const cost = this.fen;
    const spending = { ...this.data, ...this.holder, cost, card_id: card?.id ?? 0 };
    const readBalance = async () => card && (await readCard(card, this.member)).balance;
    return this.sendChange<unknown>('submit', {
      send: () => memberService.postCost(spending),
      reload: afterOrderChange,
      repeatGuard: {
        key: `spending ${this.member.id}`,
        action: '扣款',
        shownIn: '会员的账单记录',
        readBefore: readBalance,
        findExisting: async (balanceBefore) => (await readBalance()) === balanceBefore - cost || undefined,
      },
    });
  }
}
