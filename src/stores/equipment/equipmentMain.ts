import { inScope } from 'kovan-state/scope';
import { EQUIPMENT_MAIN_TOGGLE_PLAY_CTRL } from 'kovan-util/constants';
import { observable } from 'mobx';
import { EquipmentBase, withVenue } from './EquipmentBase';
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

  #switches = 0;

  async fetchList(): Promise<{ data: EquipmentMain[] }> {
    const switches = this.#switches;
    const { data } = await inScope(equipmentApi.getStadiumMainEquipmentList(this.rootStore.stadium.info.id));
    // An answer that was asked for before a switch may tell the old state.
    if (switches !== this.#switches) return this.fetchList();
    const controls = (data ?? []).filter(({ type }) => type === EQUIPMENT_MAIN_TOGGLE_PLAY_CTRL);
    this.play_contrl_list = controls.map(withVenue);
    this.unread = undefined;
    return { data: this.play_contrl_list };
  }

  /** The first that serves the court. */
  controlOf(groundId: number): EquipmentMain | undefined {
    return this.play_contrl_list.find(
      ({ stadium_ground_id }) => Number(stadium_ground_id) === Number(groundId),
    );
  }

  isOpen(groundId: number): boolean {
    return Number(this.controlOf(groundId)?.status) > 0;
  }

  togglePlayControl(groundId = 0, opens = !this.isOpen(groundId)) {
    const status = Number(opens);
    return this.command({
      name: 'toggle',
      find: () => this.controlOf(groundId),
      send: ({ stadium_id }) =>
        equipmentApi.postStadiumGroundUpDownControl(stadium_id, groundId, undefined, status),
      makes: { status },
      read: (hasWorked) => {
        this.#switches++;
        return hasWorked || this.fetchList();
      },
    });
  }

  resetVenue() {
    this.play_contrl_list = [];
    this.unread = undefined;
  }
}
