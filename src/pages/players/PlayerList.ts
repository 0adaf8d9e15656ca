import type { PagedList } from 'kovan-component/list/RefreshView';
import { currentScope, inScope } from 'kovan-state/scope';
import { observable, observableRef, runInAction } from 'mobx';
import { SortOrder } from '@/components/people/SortOrder';
import { type CheckedMap, Ticks } from '@/components/people/Ticks';
import { tellPeople } from '@/components/people/tellPeople';
import { stadiumUserService } from '@/stores/accounts/stadiumUserService';
import { memberType } from '@/stores/members/memberService';
import { ordinaryType, type PlayerPage, type VenuePlayer } from '@/stores/people/playerTypes';

export type Counts = Record<'total' | 'vip_count' | 'user_count', number>;

/** By their `user_type`. */
export const filters = [
  { value: 0, label: '全部用户' },
  { value: memberType, label: '会员用户' },
  { value: ordinaryType, label: '普通用户' },
  { value: 4, label: '本月新增' },
];

interface Settings {
  checkedMap?: CheckedMap<VenuePlayer>;
  user_type?: number;
  pageSize?: number;
  /** Answers a page in the place of the servers' list. */
  ask?: (query: object) => Promise<{ data: PlayerPage | null }>;
}

interface Reply extends PlayerPage {
  /** Nobody was left out by a search or a filter. */
  isWhole: boolean;
}

const countsOf = ({ total, vip_count, user_count }: PlayerPage): Counts => ({
  total: Number(total) || 0,
  vip_count: Number(vip_count) || 0,
  user_count: Number(user_count) || 0,
});

/** What a list of players asks for, how many they are, and who is ticked in it. */
export class PlayerList {
  @observable accessor search = '';
  @observable accessor user_type: number;
  /** Of the newest reply, with what it was asked for. */
  @observableRef accessor counts: (Counts & { subject: string }) | undefined;
  @observable accessor isFilterOpen = false;
  @observableRef accessor rows: PagedList<VenuePlayer> | undefined;
  readonly order = new SortOrder({ 最近订场: 1, 打球次数: 3, 订场次数: 5 });
  readonly ticks: Ticks<VenuePlayer>;
  readonly pageSize: number;
  readonly #ask: NonNullable<Settings['ask']>;
  /** Of the whole venue, once a reply has told them. */
  #everybody: Counts | undefined;

  constructor({
    checkedMap,
    user_type = 0,
    pageSize = 10,
    ask = stadiumUserService.getPlayers,
  }: Settings = {}) {
    this.ticks = new Ticks(({ id }) => id, checkedMap);
    this.user_type = user_type;
    this.pageSize = pageSize;
    this.#ask = ask;
  }

  get question() {
    const { order_type } = this.order;
    return {
      stadium_id: currentScope().venue,
      user_type: this.user_type,
      order_type,
      search_key: this.search,
    };
  }

  get #subject() {
    return `${this.user_type} ${this.search}`;
  }

  /** How many the list comes to, once it has answered what is asked now. */
  get total() {
    return this.counts?.subject === this.#subject ? this.counts.total : undefined;
  }

  readonly setRows = (rows: PagedList<VenuePlayer>) => runInAction(() => (this.rows = rows));

  readonly searchFor = (text: string) => runInAction(() => (this.search = text.trim()));

  async #read(question: PlayerList['question'], page = 1): Promise<Reply> {
    const query = { ...question, page, page_size: this.pageSize, no_secret: 1 };
    const isWhole = !question.search_key && !question.user_type;
    return { ...(await inScope(this.#ask(query))).data, isWhole };
  }

  readonly load = async (page: number) => {
    const data = await this.#read(this.question, page);
    return { data, rowCount: countsOf(data).total };
  };

  /** The list hands over only a reply that it shows. */
  readonly take = (reply: Reply) => {
    const counts = countsOf(reply);
    if (reply.isWhole) this.#everybody = counts;
    runInAction(() => (this.counts = { ...counts, subject: this.#subject }));
    return reply.data ?? [];
  };

  /** Players were added, or have become members: what the former replies said doesn't count any more. */
  readonly reload = () => {
    this.#everybody = undefined;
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

  /** How many the venue has, whatever the list shows. */
  async countEverybody(): Promise<Counts> {
    this.#everybody ??= countsOf(await this.#read({ ...this.question, user_type: 0, search_key: '' }));
    return this.#everybody;
  }

  onSureAdd(fromBack?: boolean) {
    return tellPeople(ordinaryType, this.#everybody && this.#everybody.user_count > 0, fromBack);
  }
}
