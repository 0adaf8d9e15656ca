import type { PagedList } from 'kovan-component/list/RefreshView';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { observable, observableRef, runInAction } from 'mobx';
import { type CheckedMap, CheckedRows } from '@/components/people/CheckedRows';
import { reportHasPeople } from '@/components/people/reportHasPeople';
import { SortOrder } from '@/components/people/SortOrder';
import { stadiumUserService } from '@/stores/accounts/stadiumUserService';
import { memberType } from '@/stores/members/memberService';
import { nonMemberType, type PlayerPage, type VenuePlayer } from '@/stores/people/playerTypes';

export type Counts = Record<'total' | 'vip_count' | 'user_count', number>;

/** Filters of the player list. `value` is the `user_type` to request. */
export const filters = [
  { value: 0, label: '全部用户' },
  { value: memberType, label: '会员用户' },
  { value: nonMemberType, label: '普通用户' },
  { value: 4, label: '本月新增' },
];

interface PlayerListOptions {
  checkedMap?: CheckedMap<VenuePlayer>;
  user_type?: number;
  pageSize?: number;
  /** Loads a page of players. By default, requests the venue's players from the servers. */
  fetchPage?: (query: object) => Promise<{ data: PlayerPage | null }>;
}

interface Reply extends PlayerPage {
  /** Whether the response covers all players, without a search or a filter. */
  isUnfiltered: boolean;
}

const countsOf = ({ total, vip_count, user_count }: PlayerPage): Counts => ({
  total: Number(total) || 0,
  vip_count: Number(vip_count) || 0,
  user_count: Number(user_count) || 0,
});

/** State of a player list: its query, the number of players, and who is selected. */
export class PlayerList {
  @observable accessor search = '';
  @observable accessor user_type: number;
  /**
   * Player counts of the latest response. `filterKey` identifies the filter and search that they belong to.
   */
  @observableRef accessor counts: (Counts & { filterKey: string }) | undefined;
  @observable accessor isFilterOpen = false;
  /**
   * The `PagedList` behind the list on the screen, or `undefined` until that has rendered. The players
   * themselves are in `rows.list`.
   */
  @observableRef accessor rows: PagedList<VenuePlayer> | undefined;
  readonly order = new SortOrder({ 最近订场: 1, 打球次数: 3, 订场次数: 5 });
  readonly checkedRows: CheckedRows<VenuePlayer>;
  readonly pageSize: number;
  readonly #fetchPage: NonNullable<PlayerListOptions['fetchPage']>;
  /** Player counts for the whole venue, or `undefined` until they have loaded. */
  #venueCounts: Counts | undefined;

  constructor({
    checkedMap,
    user_type = 0,
    pageSize = 10,
    fetchPage = stadiumUserService.getPlayers,
  }: PlayerListOptions = {}) {
    this.checkedRows = new CheckedRows(({ id }) => id, checkedMap);
    this.user_type = user_type;
    this.pageSize = pageSize;
    this.#fetchPage = fetchPage;
  }

  get query() {
    const { order_type } = this.order;
    return {
      stadium_id: currentScope().venue,
      user_type: this.user_type,
      order_type,
      search_key: this.search,
    };
  }

  get #filterKey() {
    return `${this.user_type} ${this.search}`;
  }

  /** Number of players in the list, or `undefined` until the current search and filter have loaded. */
  get total() {
    return this.counts?.filterKey === this.#filterKey ? this.counts.total : undefined;
  }

  readonly setRows = (rows: PagedList<VenuePlayer>) => runInAction(() => (this.rows = rows));

  readonly searchFor = (text: string) => runInAction(() => (this.search = text.trim()));

  async #read(baseQuery: PlayerList['query'], page = 1): Promise<Reply> {
    const query = { ...baseQuery, page, page_size: this.pageSize, no_secret: 1 };
    const isUnfiltered = !baseQuery.search_key && !baseQuery.user_type;
    return { ...(await ifSameVenue(this.#fetchPage(query))).data, isUnfiltered };
  }

  readonly load = async (page: number) => {
    const data = await this.#read(this.query, page);
    return { data, rowCount: countsOf(data).total };
  };

  /**
   * Stores the counts of a response and returns its rows. The list calls this only for responses that it
   * shows.
   */
  readonly take = (reply: Reply) => {
    const counts = countsOf(reply);
    if (reply.isUnfiltered) this.#venueCounts = counts;
    runInAction(() => (this.counts = { ...counts, filterKey: this.#filterKey }));
    return reply.data ?? [];
  };

  /**
   * Discards the venue's old counts and reloads the list. Called after members or players have been added,
   * changed or deleted.
   */
  readonly reload = () => {
    this.#venueCounts = undefined;
    this.rows?.pull();
  };

  rename({ id }: VenuePlayer, remark_name: string) {
    this.rows?.changeRow(id, { remark_name });
  }

  readonly toggleFilter = () => runInAction(() => (this.isFilterOpen = !this.isFilterOpen));

  readonly closeFilter = () => runInAction(() => (this.isFilterOpen = false));

  readonly filterBy = (user_type: number) => () => {
    runInAction(() => (this.user_type = user_type));
    this.closeFilter();
  };

  /** Resolves to the counts for the whole venue, whatever the list shows. */
  async countAllPlayers(): Promise<Counts> {
    this.#venueCounts ??= countsOf(await this.#read({ ...this.query, user_type: 0, search_key: '' }));
    return this.#venueCounts;
  }

  onSureAdd(isGoingBack?: boolean) {
    return reportHasPeople(nonMemberType, this.#venueCounts && this.#venueCounts.user_count > 0, isGoingBack);
  }
}
