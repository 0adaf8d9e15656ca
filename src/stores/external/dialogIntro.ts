/*
 * Keeps one flag for each introduction, plus `visible` for whether one is open at all. Closing
 * goes through `hide`, which lowers a flag and then brings `visible` into line with the rest.
 */
import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    dialogIntro: DialogIntroStore;
  }
}

const flags = [
  'homeVisible',
  'stadiumManagerVisible',
  'AIVisible',
  'AIKoRobotVisible',
  'AIStadiumVisible',
  'AINewServiceVisible',
] as const;
type Flag = (typeof flags)[number];

/** Tracks which introduction is shown over a home tab. */
export class DialogIntroStore extends Base {
  @observable accessor visible = false;
  @observable accessor homeVisible = false;
  @observable accessor stadiumManagerVisible = false;
  @observable accessor AIVisible = false;
  @observable accessor AIKoRobotVisible = false;
  @observable accessor AIStadiumVisible = false;
  @observable accessor AINewServiceVisible = false;

  /** Does nothing, because the introductions are switched off. */
  show(_flag: Flag) {}
  showIfFirst(_flag: Flag) {}

  hide(flag: Flag) {
    this[flag] = false;
    // Can only turn `visible` off: it stays true while another flag is still raised.
    this.visible &&= flags.some((other) => this[other]);
  }

  closeCurrent() {
    // If several flags are raised, the first in the order of `flags` is closed.
    const current = flags.find((flag) => this[flag]);
    if (current) this.hide(current);
  }
}
