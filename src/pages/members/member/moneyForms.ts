import { RecordForm } from 'kovan-state/RecordForm';
import { Failure, quietly } from 'kovan-util/failure';
import { toYuanWithFen, typedFen, yuanToFen } from 'kovan-util/money';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { observableRef } from 'mobx';
import type { SummaryRow } from '@/components/dialog/SummaryDialog';
import { memberService, type VenueMember } from '@/stores/members/memberService';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { venueOf } from '@/stores/ofVenue';
import { afterOrderChange } from '@/stores/orders/changes';
import { readCard, readCards } from '../cards/readCard';

type Fields = Record<'cost' | 'cost_desc' | 'remarks', string>;

/** 0 for what is no amount. */
const fenOf = (typed: string) => typedFen(typed) || 0;

const yuan = (fen: number) => `¥${toYuanWithFen(fen)}`;

const mostOnCard = yuanToFen(100_000);

/** Money that goes onto or off a card of that member. */
class MoneyForm extends RecordForm<Fields> {
  constructor(readonly member: VenueMember) {
    super({ cost: '', cost_desc: '', remarks: '' });
  }

  get fen() {
    return fenOf(this.data.cost);
  }

  protected get holder() {
    return { stadium_id: venueOf(this.member), user_id: this.member.user_id };
  }
}

/** Raises a card's balance to a typed amount. The servers are told the difference. */
export class BalanceForm extends MoneyForm {
  @observableRef accessor card: MemberCard;

  readonly rules: Rule<Fields>[] = [
    { field: 'cost', test: (cost) => fenOf(cost) !== 0, message: '请填写“修改后金额”' },
    { field: 'cost', test: (cost) => fenOf(cost) >= 0, message: '“修改后金额”不能小于0元' },
    { field: 'cost', test: (cost) => fenOf(cost) <= mostOnCard, message: '“修改后金额”不能大于100,000元' },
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

  /** What shows is what the card holds now. Whoever has typed an amount is told of another balance when it is sent. */
  follow() {
    if (!this.isChanged) quietly(this.#read());
  }

  /** The member may have paid with the card meanwhile, or a colleague changed it. */
  readCard() {
    return this.fetchWith('readCard', () => this.#read().catch(this.rejectWith));
  }

  async #read() {
    this.card = await readCard(this.card, this.member);
  }

  /** Sends only the difference that was confirmed. */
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
    const found = async () => {
      await this.#read();
      return this.balance === this.fen ? true : undefined;
    };
    return this.sendChange<unknown>('submit', {
      before,
      send: () =>
        memberService.postRecharge({ ...this.holder, vip_id: this.card.id, cost, cost_desc, marks }),
      done: '修改成功',
      reload: afterOrderChange,
      once: { of: `balance ${this.card.id}`, act: '调整余额', records: '会员卡余额', found },
    });
  }
}

/** What a member has spent at the counter. */
export class SpendingForm extends MoneyForm {
  @observableRef accessor cards: MemberCard[];
  #chosen = 0;

  readonly rules: Rule<Fields>[] = [
    { field: 'cost_desc', test: 'required', message: '请填写“账单内容”' },
    { field: 'cost', test: (cost) => fenOf(cost) !== 0, message: '请填写“账单金额”' },
    { field: 'cost', test: (cost) => fenOf(cost) >= 0, message: '“账单金额”不能小于0' },
    { field: 'remarks', test: 'required', message: '请填写“备注”' },
  ];

  constructor(member: VenueMember, held: MemberCard[] = []) {
    super(member);
    this.cards = held.filter(({ status, balance }) => Number(status) === 1 && balance > 0);
  }

  choose(index: number) {
    this.#chosen = index;
  }

  /** The member may pay with them while the form lies open. */
  async readCards() {
    const held = await readCards(this.member);
    this.cards = this.cards.map((card) => held.find(({ id }) => id === card.id) ?? card);
  }

  get card(): MemberCard | undefined {
    return this.cards[this.#chosen];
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

  /** `card` is the one that the confirmation named: the slider may have come to rest since. */
  submit(card?: MemberCard) {
    const cost = this.fen;
    const spending = { ...this.data, ...this.holder, cost, card_id: card?.id ?? 0 };
    const readBalance = async () => card && (await readCard(card, this.member)).balance;
    return this.sendChange<unknown>('submit', {
      send: () => memberService.postCost(spending),
      reload: afterOrderChange,
      once: {
        of: `spending ${this.member.id}`,
        act: '扣款',
        records: '会员的账单记录',
        earlier: readBalance,
        found: async (earlier) => (await readBalance()) === earlier - cost || undefined,
      },
    });
  }
}
