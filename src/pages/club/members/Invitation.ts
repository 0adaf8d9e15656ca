import { PagedList, rowsOf } from 'kovan-component/list/PagedList';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { observable, observableRef, runInAction } from 'mobx';
import { clubService, pageSizes } from '@/stores/club/clubService';
import { ifSameClub } from '@/stores/club/context';
import type { ClubPerson, InviteCandidate } from '@/stores/club/types';

const maxMembers = 500;

const idOf = ({ user_id }: ClubPerson) => Number(user_id);

/** The venue's players, and which of them to add to the club. The selection stays when the search changes. */
export class Invitation {
  /**
   * The ids of the selected players, in the order of selection. A map instead of a set, because MobX tracks
   * its keys separately: a row only renders again when its own player is selected or deselected.
   */
  readonly #selected = observable.map<number, true>();
  @observable accessor allSelected = false;
  @observable accessor search = '';
  /** Ids of the clubs whose members are left out of the list. */
  @observableRef accessor clubIds: number[] = [];
  readonly rows = new PagedList<InviteCandidate>({
    perpage: pageSizes.members,
    api: (page) => clubService.getChooseUsers({ page, club_ids: this.clubIds, search_value: this.search }),
  });

  get count() {
    return this.#selected.size;
  }

  readonly has = (row: InviteCandidate) => this.#selected.has(idOf(row));

  readonly toggle = (row: InviteCandidate) =>
    runInAction(() => {
      if (!this.#selected.delete(idOf(row))) this.#selected.set(idOf(row), true);
      if (this.count !== this.rows.list.length) this.allSelected = false;
    });

  readonly searchFor = (text: string) => this.#applyFilter({ search: text.trim() });

  readonly hide = (clubIds: number[]) => this.#applyFilter({ clubIds });

  #applyFilter(filter: Partial<Pick<this, 'search' | 'clubIds'>>) {
    runInAction(() => Object.assign(this, filter));
    this.rows.restart();
  }

  /** Reloads the list after members have joined, and deselects those who are now in the club. */
  readonly refresh = async () => {
    this.rows.pull();
    const { data } = await ifSameClub(clubService.getMembers(1, maxMembers));
    const members = new Set((rowsOf(data) as ClubPerson[]).map(idOf));
    this.#select([...this.#selected.keys()].filter((id) => !members.has(id)));
    if (!this.count) runInAction(() => (this.allSelected = false));
  };

  /** Selects all players that have loaded or, if all are selected, none. */
  readonly toggleAll = async () => {
    // Do nothing if no players are listed, for example after a search: otherwise, those selected earlier
    // would be deselected.
    if (!this.allSelected && !this.rows.list.length) return;
    runInAction(() => (this.allSelected = !this.allSelected));
    const fitting = await this.#limitToFreePlaces(this.allSelected ? this.rows.list.map(idOf) : []);
    if (fitting) this.#select(fitting);
    // Reset the flag if the manager has declined to select only as many players as fit, or if the club is
    // full.
    if (!fitting || !this.count) runInAction(() => (this.allSelected = false));
  };

  /**
   * Resolves to the ids of the players to add. The list is empty if nobody is selected, or if the club lacks
   * room for them and the manager wants to remove members first.
   */
  async settle(): Promise<number[]> {
    const fitting = await this.#limitToFreePlaces([...this.#selected.keys()]);
    if (!fitting) return [];
    this.#select(fitting);
    if (!fitting.length) rootStore.club.toast('您未选择邀请球友');
    return fitting;
  }

  #select(ids: number[]) {
    runInAction(() => this.#selected.replace(ids.map((id) => [id, true])));
  }

  /**
   * Resolves to `ids`, shortened if the club doesn't have room for all of them. In that case, asks the
   * manager first, and resolves to `undefined` if they decline.
   */
  async #limitToFreePlaces(ids: number[]): Promise<number[] | undefined> {
    const members = Number(rootStore.club.info.member_count) || 0;
    const freePlaces = Math.max(0, maxMembers - members);
    if (ids.length <= freePlaces) return ids;
    const contentText = `俱乐部成员上限${maxMembers}人, 该俱乐部已有${members}人，最多只能选${freePlaces}人，您可整理成员`;
    return (await confirm({ contentText })) ? ids.slice(0, freePlaces) : undefined;
  }
}
