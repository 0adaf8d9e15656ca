import { get, post, typedParams } from 'kovan-util/service';
import type { ProjectItem } from './upgradeItems';

export interface AIProject {
  id: number;
  /** -1 no project, 0 application for the equipment, 1 site survey, 2 installation, 3 complete. */
  step: number;
  /** Id of the current item, despite the name. */
  status: number;
  items: ProjectItem[];
}

/** A paragraph of an agreement that belongs to the project. */
export interface AgreementRow {
  id: number;
  content: string;
  type: number;
  /** Empty until the manager agrees. */
  agree_time?: string;
}

/** What the manager submits for a `ProjectItem`, a step of the upgrade. */
export interface ItemContent {
  user_content?: string;
  check_video_thumb?: string;
  check_video_duration?: number;
}

type ConfirmParams = ItemContent & { stadium_id: number; item_id: number };

export const projectService = {
  getItems: get('project/items', (stadium_id: number) => ({
    stadium_id,
    retryTime: 3,
  })).returns<AIProject | null>(),
  getAgreement: get('project/agreement', (project_id: number, agreement_id: number) => ({
    project_id,
    agreement_id,
  })).returns<AgreementRow[] | null>(),
  postUpdate: post('project/update', typedParams<{ project_id: number; step: number; status: number }>),
  postConfirm: post('project/confirm', typedParams<ConfirmParams>),
  /** Marks the card that celebrates the finished upgrade as seen. */
  postSuccessRead: post('stadium/online-is-read', (stadium_id: number | undefined) => ({
    stadium_id,
    retryTime: 3,
    type: 1,
  })),
};
