import { currentScope, inScope } from 'kovan-state/scope';
import { observable, observableRef, runInAction } from 'mobx';
import { SortOrder } from '@/components/people/SortOrder';
import { type CheckedMap, Ticks } from '@/components/people/Ticks';
import { tellPeople } from '@/components/people/tellPeople';
import { memberService, memberType, type VenueMember } from '@/stores/members/memberService';

export const pageSize = 12;

/** What the member list asks for, what it comes to, and who is ticked in it. */
export class MemberList {
  @observable accessor search = '';
  @observableRef accessor totals: { count: number; fen: number } | undefined;
  /** Nothing while it isn't known: a search that finds nobody says nothing about it. */
  @observable accessor hasMembers: boolean | undefined;
  readonly order = new SortOrder({ 创建时间: 7, 可用余额: 1, 累计购买: 3, 本月消费: 5 });
  readonly ticks: Ticks<VenueMember>;
  #turn = 0;

  constructor(checkedMap?: CheckedMap<VenueMember>) {
    this.ticks = new Ticks(({ user_id }) => user_id, checkedMap);
  }

  get question() {
    const { order_type } = this.order;
    return { stadium_id: currentScope().venue, order_type, search_key: this.search };
  }

  readonly searchFor = (text: string) => runInAction(() => (this.search = text.trim()));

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
    return { data: reply.data?.data ?? [], rowCount: count };
  };

  /** Members were added or deleted: what the former answers said doesn't count any more. */
  forgetAnswer() {
    runInAction(() => (this.hasMembers = undefined));
  }

  onSureAdd(fromBack?: boolean) {
    return tellPeople(memberType, this.hasMembers, fromBack);
  }
}
