import type { RouteName } from 'kovan-state/routes';
import { currentScope, inScope } from 'kovan-state/scope';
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

/** The rows of the lists know them; a member's own record doesn't. */
export const countsOf = (row: PlayCounts): PlayCounts => ({
  play_count: row.play_count ?? 0,
  bill_count: row.bill_count ?? 0,
  latest_bill_time: row.latest_bill_time ?? '',
});

async function read(params: { id: number; retryTime?: number }): Promise<VenueMember> {
  const { data } = await inScope(memberService.getMember(params));
  if (!data?.id) throw new Failure('会员不存在');
  return data;
}

/** Loads members. `info` is only the one loaded last: a page keeps its own with `usePerson`. */
export class StadiumCMemberStore extends ListedPeople<VenueMember> {
  @observableRef accessor photo_list: PhotoSet[] = [];

  /**
   * The member as the servers have it now, with the counts that are `known` of that player: another number may be
   * another's. It changes nothing here and shows no failure.
   */
  async readMember(id: number, known: Partial<VenueMember> = {}): Promise<VenueMember> {
    const member = await read({ id, retryTime: 3 });
    const isSame = known.id === id && known.user_id === member.user_id;
    const extra = await inScope(this.rootStore.stadiumCUser.fetchUserExtraInfo(member.user_id));
    const counts = isSame && extra.bill_count === undefined ? known : extra;
    return { ...merge(member, extra), ...countsOf(counts), id: member.id };
  }

  /** A failure is shown. */
  fetchInfo(id: number): Promise<VenueMember> {
    return this.#load(() => this.readMember(id, this.info));
  }

  async fetchInfoWithRedirect(id: number, route: RouteName): Promise<VenueMember> {
    const item = await this.#load(() => read({ id }));
    this.rootStore.nav.navigatePure(route, { item });
    return item;
  }

  #load(ask: () => Promise<VenueMember>) {
    return this.baseFetch('StadiumCMember.fetchInfoWithRedirect', async () => {
      const member = await ask().catch((failure) => {
        this.setInfo();
        return this.rejectWith(failure);
      });
      this.setInfo(member);
      return member;
    });
  }

  /** Never fails: without an answer there are none. */
  async fetchPhotoList(): Promise<PhotoSet[]> {
    this.photo_list = [];
    const reply = await inScope(memberService.getPhotos(currentScope().venue)).catch(() => undefined);
    if (reply) this.photo_list = reply.data?.data ?? [];
    return this.photo_list;
  }

  override resetVenue() {
    super.resetVenue();
    this.photo_list = [];
  }
}
