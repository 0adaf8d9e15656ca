import { rootStore } from 'kovan-state/rootStore';
import type { TrainInstitution } from '@/stores/training/trainService';

export type InstitutionRef = Pick<TrainInstitution, 'id' | 'institution_name'>;

/**
 * Returns the id by which to request students: the institution's or, if none is given, the signed-in coach's.
 * If the user isn't a coach either, returns `undefined`, which requests all students of the venue.
 */
export const coachId = (institution?: InstitutionRef) => institution?.id ?? rootStore.coach.info.id;
