import { rootStore } from 'kovan-state/rootStore';
import type { TrainInstitution } from '@/stores/training/trainService';

export type Coach = Pick<TrainInstitution, 'id' | 'institution_name'>;

/** Whose students are meant: the institution's, or those of the coach who is signed in, if the person is one. */
export const coachId = (institution?: Coach) => institution?.id ?? rootStore.coach.info.id;
