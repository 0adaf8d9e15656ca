import { observable, runInAction } from 'mobx';
import type { ClubMember } from '@/stores/club/types';

const isMuted = ({ is_forbid_talk }: ClubMember) => Number(is_forbid_talk) === 1;

/**
 * Unsaved changes to who is muted. Holds only the members that the manager has toggled, so that saving
 * doesn't undo another manager's changes to the rest.
 */
export class MuteChanges {
  /**
   * Whether each toggled member will be muted, by user id. MobX tracks the map's keys separately, so a row
   * only renders again when its own member is toggled.
   */
  readonly #changes = observable.map<number, boolean>();

  #changedIds(shallBeMuted: boolean) {
    return [...this.#changes].filter(([, muted]) => muted === shallBeMuted).map(([id]) => id);
  }

  get denied() {
    return this.#changedIds(true);
  }

  get allowed() {
    return this.#changedIds(false);
  }

  readonly has = (member: ClubMember) => this.#changes.get(Number(member.user_id)) ?? isMuted(member);

  readonly toggle = (member: ClubMember) =>
    runInAction(() => {
      const id = Number(member.user_id);
      const shallBeMuted = !this.has(member);
      if (shallBeMuted === isMuted(member)) this.#changes.delete(id);
      else this.#changes.set(id, shallBeMuted);
    });

  clear() {
    runInAction(() => this.#changes.clear());
  }
}
