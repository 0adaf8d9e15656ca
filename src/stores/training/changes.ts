import { eventBus } from 'kovan-util/eventBus';
import { reloadHome } from '../home/reloadHome';

/**
 * Events that make the lists on the training screens reload after an entry has been added, changed or
 * deleted.
 */
export const trainingEvents = {
  institutions: 'onInstitutionsChanged',
  students: 'onStudentsChanged',
  members: 'onGroupMembersChanged',
  courses: 'onCoursesChanged',
};

/** Reloads everything that shows entries of the given `kind`. */
export function reloadTraining(kind: keyof typeof trainingEvents) {
  eventBus.emit(trainingEvents[kind]);
  // Also reload the home screen, because its management tab shows the number of these entries.
  if (kind === 'institutions' || kind === 'students') reloadHome();
}
