import { fields, get, post } from 'kovan-util/service';

/** A sports school that teaches on the venue's courts. */
export interface TrainInstitution {
  id: number;
  institution_name: string;
  /** Its contact person. */
  user_name: string;
  mobile: string;
}

export interface InstitutionFields {
  institution_name: string;
  /** The contact person. */
  username: string;
  mobile: string;
}

export interface TrainPoster {
  id: number;
  /** An object path. */
  picurl: string;
}

export const trainService = {
  /** All of them at once. */
  getInstitutions: get('train/list', (stadium_id: number) => ({ stadium_id })).gives<
    TrainInstitution[] | null
  >(),
  postAdd: post('train/add', (stadium_id: number, institution: InstitutionFields) => ({
    ...institution,
    stadium_id,
    id: 0,
  })),
  postDelete: post('train/del', fields<{ id: number; stadium_id: number }>),
  /** What players read on the venue's page about its training. */
  postNotice: post('train/publish', fields<{ stadium_id: number; description: string }>),
  getPosters: get('poster/train', (stadium_id: number, train_id: number) => ({
    stadium_id,
    category_id: 5,
    train_id,
  })).gives<TrainPoster[] | null>(),
};
