import { fields, get, post } from 'kovan-util/service';
import type { ProjectItem } from './upgradeItems';

export interface AIProject {
  id: number;
  /** -1 no project, 0 cooperation, 1 site survey, 2 construction, 3 complete. */
  step: number;
  /** The item at which it stands. */
  status: number;
  items: ProjectItem[];
}

/** A paragraph of an agreement that belongs to the project. */
export interface AgreementRow {
  id: number;
  content: string;
  type: number;
  /** Empty until it was agreed. */
  agree_time?: string;
}

/** What a manager hands in with an item. */
export interface Submitted {
  user_content?: string;
  check_video_thumb?: string;
  check_video_duration?: number;
}

type Confirmed = Submitted & { stadium_id: number; item_id: number };

export const projectService = {
  getItems: get('project/items', (stadium_id: number) => ({
    stadium_id,
    retryTime: 3,
  })).gives<AIProject | null>(),
  getAgreement: get('project/agreement', (project_id: number, agreement_id: number) => ({
    project_id,
    agreement_id,
  })).gives<AgreementRow[] | null>(),
  postUpdate: post('project/update', fields<{ project_id: number; step: number; status: number }>),
  postConfirm: post('project/confirm', fields<Confirmed>),
  /** The card that celebrates the end of the upgrade was seen. */
  postSuccessRead: post('stadium/online-is-read', (stadium_id: number | undefined) => ({
    stadium_id,
    retryTime: 3,
    type: 1,
  })),
};
