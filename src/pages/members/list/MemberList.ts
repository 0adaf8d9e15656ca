import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import { memberService, memberType, type VenueMember } from '@/stores/members/memberService';

export const pageSize = 12;

/** With the `order_type` for each from the top; the one from the bottom follows it. */
export const sorts = { 创建时间: 7, 可用余额: 1, 累计购买: 3, 本月消费: 5 };
export type Sort = keyof typeof sorts;

/** By the player's id. */
export type CheckedMap = Record<number, VenueMember>;

/** What the member list asks for, what it comes to, and who is ticked in it. */
export class MemberList {
  @observable accessor search = '';
  @observableRef accessor order = { by: '创建时间' as Sort, rising: false };
  @observableRef accessor totals: { count: number; fen: number } | undefined;
  /** Nothing while it isn't known: a search that finds nobody says nothing about it. */
  @observable accessor hasMembers: boolean | undefined;
  readonly checked = observable.set<number>();
  #turn = 0;

  /** The map is the opener's, and is kept up to date. */
  constructor(readonly checkedMap: CheckedMap = {}) {
    runInAction(() => this.checked.replace(Object.keys(checkedMap).map(Number)));
  }

  get question() {
    const order_type = sorts[this.order.by] + Number(this.order.rising);
    return { stadium_id: currentScope().venue, order_type, search_key: this.search };
  }

  readonly searchFor = (text: string) => runInAction(() => (this.search = text.trim()));

  sortBy(by: Sort) {
    runInAction(() => (this.order = { by, rising: by !== this.order.by || !this.order.rising }));
  }

  readonly load = async (page: number) => {
    const { question } = this;
    const turn = ++this.#turn;
    const balance = page > 1 ? this.totals?.fen : 0;
    const reply = await inScope(
      memberService.getMembers({ ...question, page, page_size: pageSize, balance }),
    );
    const count = Number(reply.data?.total) || 0;
    if (turn === this.#turn)
      runInAction(() => {
        this.totals = { count, fen: Number(reply.data?.total_balance) || 0 };
        if (page === 1 && (count > 0 || !question.search_key)) this.hasMembers = count > 0;
      });
    return { data: reply.data?.data ?? [] };
  };

  /** Members were added or deleted: what the former answers said doesn't count any more. */
  forgetAnswer() {
    runInAction(() => (this.hasMembers = undefined));
  }

  readonly isChecked = ({ user_id }: VenueMember) => this.checked.has(user_id);

  readonly toggle = (member: VenueMember) =>
    runInAction(() => {
      if (this.checked.delete(member.user_id)) delete this.checkedMap[member.user_id];
      else {
        this.checked.add(member.user_id);
        this.checkedMap[member.user_id] = member;
      }
    });

  /** While the venue applies: tells whether it has members. Going back only corrects what was told before. */
  async onSureAdd(fromBack = false) {
    const { stadium, alert, applyProgress } = rootStore;
    const { hasMembers } = this;
    if (stadium.is_demo_stadium_or_online || hasMembers === undefined) return;
    if (applyProgress?.vipIsSetting ? hasMembers : fromBack) return;
    const step = { stadium_id: currentScope().venue, status: hasMembers ? 1 : 2, user_type: memberType };
    await alert.fetchWith('submit', () => memberService.postSureAdd(step).catch(alert.rejectWith));
    quietly(applyProgress?.fetchList());
  }
}
