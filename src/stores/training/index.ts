import { rootStore } from 'kovan-state/rootStore';
import { CourseStore } from '../kept/course';
import { CoachStore } from './coach';

/** Coaches and courses. */
export function registerTrainingStores() {
  rootStore.addMulti({ coach: new CoachStore(), course: new CourseStore() });
  rootStore.coach.setInfo(rootStore.user.coach);
}
