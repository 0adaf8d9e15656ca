import { rootStore } from 'kovan-state/rootStore';
import { CoachStore } from './coach';
import { CourseStore } from './course';

/** Coaches and courses. */
export function registerTrainingStores() {
  rootStore.addMulti({ coach: new CoachStore(), course: new CourseStore() });
  rootStore.coach.setInfo(rootStore.user.coach);
}
