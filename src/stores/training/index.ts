import { rootStore } from 'kovan-state/rootStore';
import { CoachStore } from './coach';

export function registerTrainingStores() {
  rootStore.addStore('coach', new CoachStore());
  rootStore.coach.setInfo(rootStore.user.coach);
}
