import { observable, runInAction } from 'mobx';
import type { ClubMember } from '@/stores/club/types';

const isMuted = ({ is_forbid_talk }: ClubMember) => Number(is_forbid_talk) === 1;

/**
 * Who shall be muted, and who may talk again. It knows only those whom the manager has touched: what another manager
 * does meanwhile to all others stands.
 */
export class Muting {
  /** Being a map, it tells a row only of its own change. */
  readonly #wanted = observable.map<number, boolean>();

  #those(shallBeMuted: boolean) {
    return [...this.#wanted].filter(([, muted]) => muted === shallBeMuted).map(([id]) => id);
  }

  get denied() {
    return this.#those(true);
  }

  get allowed() {
    return this.#those(false);
  }

  readonly has = (member: ClubMember) => this.#wanted.get(Number(member.user_id)) ?? isMuted(member);

  readonly toggle = (member: ClubMember) =>
    runInAction(() => {
      const id = Number(member.user_id);
      const shallBeMuted = !this.has(member);
      if (shallBeMuted === isMuted(member)) this.#wanted.delete(id);
      else this.#wanted.set(id, shallBeMuted);
    });

  clear() {
    runInAction(() => this.#wanted.clear());
  }
}
