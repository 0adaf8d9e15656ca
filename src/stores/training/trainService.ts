import { get, post, typedParams } from 'kovan-util/service';

/** A sports school that teaches on the venue's courts. */
export interface TrainInstitution {
  id: number;
  institution_name: string;
  /** Name of the contact person. */
  user_name: string;
  mobile: string;
}

export interface InstitutionFields {
  institution_name: string;
  /** Name of the contact person. */
  username: string;
  mobile: string;
}

export interface TrainPoster {
  id: number;
  /** Storage path of the picture. */
  picurl: string;
}

export const trainService = {
  /** Returns all institutions at once, not in pages. */
  getInstitutions: get('train/list', (stadium_id: number) => ({ stadium_id })).returns<
    TrainInstitution[] | null
  >(),
  postAdd: post('train/add', (stadium_id: number, institution: InstitutionFields) => ({
    ...institution,
    stadium_id,
    id: 0,
  })),
  postDelete: post('train/del', typedParams<{ id: number; stadium_id: number }>),
  /** Publishes the text about training that players see on the venue's page. */
  postNotice: post('train/publish', typedParams<{ stadium_id: number; description: string }>),
  getPosters: get('poster/train', (stadium_id: number, train_id: number) => ({
    stadium_id,
    category_id: 5,
    train_id,
  })).returns<TrainPoster[] | null>(),
};
