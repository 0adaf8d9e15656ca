import { eventBus } from 'kovan-util/eventBus';
import { reloadHome } from '../home/reloadHome';

/** What the lists of the training screens hear when one of theirs was added, changed or deleted. */
export const trainingEvents = {
  institutions: 'onInstitutionsChanged',
  students: 'onStudentsChanged',
  members: 'onGroupMembersChanged',
  courses: 'onCoursesChanged',
};

/** Reads again what shows them. */
export function reloadTraining(kind: keyof typeof trainingEvents) {
  eventBus.emit(trainingEvents[kind]);
  // The management tab counts these.
  if (kind === 'institutions' || kind === 'students') reloadHome();
}
