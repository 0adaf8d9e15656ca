import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';

/**
 * Preloads data about the equipment in the background, so that the screens for doors, lights and cameras open
 * at once.
 */
function preloadEquipment() {
  const { equipmentSub, video } = rootStore;
  ignoreFailure(equipmentSub?.fetchAllList());
  ignoreFailure(video?.fetchCoverList());
  ignoreFailure(video?.checkAlarmAlertInStartup());
}

export function loadAITab() {
  const { ai, stadium, stadiumAIProject } = rootStore;
  if (stadium.is_online || stadium.is_ai || stadiumAIProject.isInstalling) preloadEquipment();
  return ai.getAIStadiumData();
}
