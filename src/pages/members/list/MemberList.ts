import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { observable, observableRef, runInAction } from 'mobx';
import { type CheckedMap, CheckedRows } from '@/components/people/CheckedRows';
import { reportHasPeople } from '@/components/people/reportHasPeople';
import { SortOrder } from '@/components/people/SortOrder';
import { memberService, memberType, type VenueMember } from '@/stores/members/memberService';

export const pageSize = 12;

/** State of the member list: its search text, sort order and totals, and which members are ticked. */
export class MemberList {
  @observable accessor search = '';
  @observableRef accessor totals: { count: number; fen: number } | undefined;
  /**
   * Whether the venue has any members, or `undefined` while that is unknown. A search that finds nobody
   * doesn't change this.
   */
  @observable accessor hasMembers: boolean | undefined;
  readonly order = new SortOrder({ 创建时间: 7, 可用余额: 1, 累计购买: 3, 本月消费: 5 });
  readonly checkedRows: CheckedRows<VenueMember>;
  #requestId = 0;

  constructor(checkedMap?: CheckedMap<VenueMember>) {
    this.checkedRows = new CheckedRows(({ user_id }) => user_id, checkedMap);
  }

  get query() {
    const { order_type } = this.order;
    return { stadium_id: currentScope().venue, order_type, search_key: this.search };
  }

  readonly searchFor = (text: string) => runInAction(() => (this.search = text.trim()));

  readonly load = async (page: number) => {
    const { query } = this;
    const requestId = ++this.#requestId;
    const balance = page > 1 ? this.totals?.fen : 0;
    const reply = await ifSameVenue(
      memberService.getMembers({ ...query, page, page_size: pageSize, balance }),
    );
    const count = Number(reply.data?.total) || 0;
    if (requestId === this.#requestId)
      runInAction(() => {
        this.totals = { count, fen: Number(reply.data?.total_balance) || 0 };
        if (page === 1 && (count > 0 || !query.search_key)) this.hasMembers = count > 0;
      });
    return { data: reply.data?.data ?? [], rowCount: count };
  };

  /** Resets `hasMembers` after members have been added or deleted. */
  resetHasMembers() {
    runInAction(() => (this.hasMembers = undefined));
  }

  onSureAdd(isGoingBack?: boolean) {
    return reportHasPeople(memberType, this.hasMembers, isGoingBack);
  }
}
