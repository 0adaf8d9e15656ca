import { rootStore } from 'kovan-state/rootStore';
import { CoachStore } from './coach';

/** Coaches. */
export function registerTrainingStores() {
  rootStore.addMulti({ coach: new CoachStore() });
  rootStore.coach.setInfo(rootStore.user.coach);
}
