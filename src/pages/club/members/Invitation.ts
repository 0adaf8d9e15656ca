import { PagedList, rowsOf } from 'kovan-component/list/PagedList';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { observable, observableRef, runInAction } from 'mobx';
import { clubService, pageSizes } from '@/stores/club/clubService';
import { inClub } from '@/stores/club/context';
import type { ClubPerson, InviteCandidate } from '@/stores/club/types';

const most = 500;

const idOf = ({ user_id }: ClubPerson) => Number(user_id);

/** Players of the venue, and who of them shall come into the club. The ticks outlast every search. */
export class Invitation {
  /** In the order of ticking. Being a map, it tells a row only of its own tick. */
  readonly #ticks = observable.map<number, true>();
  @observable accessor allSelected = false;
  @observable accessor search = '';
  /** Their members aren't shown. */
  @observableRef accessor clubIds: number[] = [];
  readonly rows = new PagedList<InviteCandidate>({
    perpage: pageSizes.members,
    api: (page) => clubService.getChooseUsers({ page, club_ids: this.clubIds, search_value: this.search }),
  });

  get count() {
    return this.#ticks.size;
  }

  readonly has = (row: InviteCandidate) => this.#ticks.has(idOf(row));

  readonly toggle = (row: InviteCandidate) =>
    runInAction(() => {
      if (!this.#ticks.delete(idOf(row))) this.#ticks.set(idOf(row), true);
      if (this.count !== this.rows.list.length) this.allSelected = false;
    });

  readonly searchFor = (text: string) => this.#ask({ search: text.trim() });

  readonly hide = (clubIds: number[]) => this.#ask({ clubIds });

  #ask(question: Partial<Pick<this, 'search' | 'clubIds'>>) {
    runInAction(() => Object.assign(this, question));
    this.rows.restart();
  }

  /** Members have come: whoever is in the club can't be invited any more, ticked or not. */
  readonly refresh = async () => {
    this.rows.pull();
    const { data } = await inClub(clubService.getMembers(1, most));
    const members = new Set((rowsOf(data) as ClubPerson[]).map(idOf));
    this.#tick([...this.#ticks.keys()].filter((id) => !members.has(id)));
    if (!this.count) runInAction(() => (this.allSelected = false));
  };

  /** All that have been loaded, or nobody. */
  readonly toggleAll = async () => {
    // It would drop every tick for nothing.
    if (!this.allSelected && !this.rows.list.length) return;
    runInAction(() => (this.allSelected = !this.allSelected));
    const fitting = await this.#fitting(this.allSelected ? this.rows.list.map(idOf) : []);
    if (fitting) this.#tick(fitting);
    // Nobody fits, or it was declined.
    if (!this.count) runInAction(() => (this.allSelected = false));
  };

  /** Answers who is to be invited; nobody when the manager would rather make room first. */
  async settle(): Promise<number[]> {
    const fitting = await this.#fitting([...this.#ticks.keys()]);
    if (!fitting) return [];
    this.#tick(fitting);
    if (!fitting.length) rootStore.club.toast('您未选择邀请球友');
    return fitting;
  }

  #tick(ids: number[]) {
    runInAction(() => this.#ticks.replace(ids.map((id) => [id, true])));
  }

  /** As many of the first as the club still takes, if that is agreed to. */
  async #fitting(ids: number[]): Promise<number[] | undefined> {
    const members = Number(rootStore.club.info.member_count) || 0;
    const room = Math.max(0, most - members);
    if (ids.length <= room) return ids;
    const contentText = `俱乐部成员上限${most}人, 该俱乐部已有${members}人，最多只能选${room}人，您可整理成员`;
    return (await confirm({ contentText })) ? ids.slice(0, room) : undefined;
  }
}
