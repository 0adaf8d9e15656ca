import { get } from 'kovan-util/service';

/** A numbered step of the upgrade. Its states are numbers written as texts. */
export interface ProjectItem {
  id: number;
  item_name: string;
  /** "1" the manager has submitted it, "2" the platform has handled it. */
  status: string;
  /** The platform's result; what it means depends on the item. */
  customer_operation: string;
  customer_content: string | null;
  user_content: string | null;
  user_confirm_time: string;
}

export interface AIProject {
  id: number;
  /** -1 no project, 0 cooperation, 1 site survey, 2 construction, 3 complete. */
  step: number;
  /** The item at which it stands. */
  status: number;
  items: ProjectItem[];
}

export const PROJECT_CHECK_RESULT = 6;
export const PROJECT_BUILD_TIME = 8;
export const PROJECT_VALIDATE_AND_BUSINESS = 9;
export const PROJECT_VIDEO_CHECK = 13;

export const projectService = {
  getItems: get('project/items', (stadium_id: number) => ({
    stadium_id,
    retryTime: 3,
  })).gives<AIProject | null>(),
};
