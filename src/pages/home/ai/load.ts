import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';

/** So that doors, lights and cameras open at once. Nobody waits for it. */
function preloadEquipment() {
  const { equipmentSub, video } = rootStore;
  quietly(equipmentSub?.fetchAllList());
  quietly(video?.fetchCoverList());
  quietly(video?.checkAlarmAlertInStartup());
}

export function loadAITab() {
  const { ai, stadium, stadiumAIProject } = rootStore;
  if (stadium.is_online || stadium.is_ai || stadiumAIProject.isInstalling) preloadEquipment();
  return ai.getAIStadiumData();
}
