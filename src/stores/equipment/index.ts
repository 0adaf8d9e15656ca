import { rootStore } from 'kovan-state/rootStore';
import { EquipmentMainStore } from './equipmentMain';
import { EquipmentSubStore } from './equipmentSub';
import { VideoStore } from './video';

/** Registers the stores for the equipment of an AI venue. */
export function registerEquipmentStores() {
  rootStore.addMulti({
    equipmentMain: new EquipmentMainStore(),
    equipmentSub: new EquipmentSubStore(),
    video: new VideoStore(),
  });
}
