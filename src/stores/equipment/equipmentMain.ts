import { ifSameVenue } from 'kovan-state/scope';
import { EQUIPMENT_MAIN_TOGGLE_PLAY_CTRL } from 'kovan-util/constants';
import { observable } from 'mobx';
import { EquipmentBase, withVenueId } from './EquipmentBase';
import { equipmentApi } from './equipmentApi';
import type { EquipmentMain } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    equipmentMain: EquipmentMainStore;
  }
}

/** The devices that open and close the courts. */
export class EquipmentMainStore extends EquipmentBase {
  @observable accessor play_contrl_list: EquipmentMain[] = [];

  #switchCount = 0;

  async fetchList(): Promise<{ data: EquipmentMain[] }> {
    const switchCount = this.#switchCount;
    const { data } = await ifSameVenue(
      equipmentApi.getStadiumMainEquipmentList(this.rootStore.stadium.info.id),
    );
    // Load again if a court was opened or closed meanwhile: this response may contain the old state.
    if (switchCount !== this.#switchCount) return this.fetchList();
    const controls = (data ?? []).filter(({ type }) => type === EQUIPMENT_MAIN_TOGGLE_PLAY_CTRL);
    this.play_contrl_list = controls.map(withVenueId);
    this.reloadFailure = undefined;
    return { data: this.play_contrl_list };
  }

  /** Returns the first device that serves the court. */
  controlOf(groundId: number): EquipmentMain | undefined {
    return this.play_contrl_list.find(
      ({ stadium_ground_id }) => Number(stadium_ground_id) === Number(groundId),
    );
  }

  isOpen(groundId: number): boolean {
    return Number(this.controlOf(groundId)?.status) > 0;
  }

  togglePlayControl(groundId = 0, shouldOpen = !this.isOpen(groundId)) {
    const status = Number(shouldOpen);
    return this.command({
      name: 'toggle',
      find: () => this.controlOf(groundId),
      send: ({ stadium_id }) =>
        equipmentApi.postStadiumGroundUpDownControl(stadium_id, groundId, undefined, status),
      changes: { status },
      read: (hasSucceeded) => {
        this.#switchCount++;
        return hasSucceeded || this.fetchList();
      },
    });
  }

  resetVenue() {
    this.play_contrl_list = [];
    this.reloadFailure = undefined;
  }
}
