import type { RouteName } from 'kovan-state/routes';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { merge } from 'kovan-util/merge';
import { observableRef } from 'mobx';
import { ListedPeople } from '../people/ListedPeople';
import { memberService, type PhotoSet, type VenueMember } from './memberService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumCMember: StadiumCMemberStore;
  }
}

export type PlayCounts = Pick<VenueMember, 'play_count' | 'bill_count' | 'latest_bill_time'>;

/**
 * Returns the play and order counts of a member. Only list rows contain them; the member's own record
 * doesn't.
 */
export const countsOf = (row: PlayCounts): PlayCounts => ({
  play_count: row.play_count ?? 0,
  bill_count: row.bill_count ?? 0,
  latest_bill_time: row.latest_bill_time ?? '',
});

async function read(params: { id: number; retryTime?: number }): Promise<VenueMember> {
  const { data } = await ifSameVenue(memberService.getMember(params));
  if (!data?.id) throw new Failure('会员不存在');
  return data;
}

/**
 * Loads members. `info` is always the member that was loaded last. A page uses `usePerson` to keep showing
 * its own member.
 */
export class StadiumCMemberStore extends ListedPeople<VenueMember> {
  @observableRef accessor photo_list: PhotoSet[] = [];

  /**
   * Loads a member without changing the store or showing an error. If the member's play and order counts
   * can't be loaded, those in `known` are used, unless a new mobile number has linked the member to another
   * player.
   */
  async readMember(id: number, known: Partial<VenueMember> = {}): Promise<VenueMember> {
    const member = await read({ id, retryTime: 3 });
    const isSame = known.id === id && known.user_id === member.user_id;
    const extra = await ifSameVenue(this.rootStore.stadiumCUser.fetchUserExtraInfo(member.user_id));
    const counts = isSame && extra.bill_count === undefined ? known : extra;
    return { ...merge(member, extra), ...countsOf(counts), id: member.id };
  }

  /** Loads a member into `info` and shows an error if that fails. */
  fetchInfo(id: number): Promise<VenueMember> {
    return this.#load(() => this.readMember(id, this.info));
  }

  async fetchInfoWithRedirect(id: number, route: RouteName): Promise<VenueMember> {
    const item = await this.#load(() => read({ id }));
    this.rootStore.nav.navigatePure(route, { item });
    return item;
  }

  #load(request: () => Promise<VenueMember>) {
    return this.baseFetch('StadiumCMember.fetchInfoWithRedirect', async () => {
      const member = await request().catch((failure) => {
        this.setInfo();
        return this.rejectWith(failure);
      });
      this.setInfo(member);
      return member;
    });
  }

  /**
   * Loads the photos of the venue's paper list of members. Never rejects: if the request fails, `photo_list`
   * is empty.
   */
  async fetchPhotoList(): Promise<PhotoSet[]> {
    this.photo_list = [];
    const reply = await ifSameVenue(memberService.getPhotos(currentScope().venue)).catch(() => undefined);
    if (reply) this.photo_list = reply.data?.data ?? [];
    return this.photo_list;
  }

  override resetVenue() {
    super.resetVenue();
    this.photo_list = [];
  }
}
