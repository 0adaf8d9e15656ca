import { isZero } from 'kovan-util/date';

/** A numbered step of the upgrade. `status` and `customer_operation` are numbers as strings, or empty. */
export interface ProjectItem {
  id: number;
  item_name: string;
  /** "1": the manager has submitted or confirmed the item, "2": the platform has handled it. */
  status: string;
  /** Code of the platform's decision; see `verdictOf`. */
  customer_operation: string;
  /** Details from the platform: a reason, a date or the path of a picture. */
  customer_content: string | null;
  /**
   * What the manager has submitted: comma-separated paths of pictures, the path of a video, or a record as
   * JSON.
   */
  user_content: string | null;
  user_confirm_time: string;
  /** Thumbnail of the submitted video. */
  check_video_thumb?: string;
  check_video_duration?: number;
}

export const PROJECT_BUSINESS_EXAMPLE = 1;
export const PROJECT_BUSINESS_AGREE = 2;
export const PROJECT_UPLOAD_AGREE = 3;
export const PROJECT_CHECK_READY = 4;
export const PROJECT_CHECK_TIME = 5;
export const PROJECT_CHECK_RESULT = 6;
export const PROJECT_BUILD_READY = 7;
export const PROJECT_BUILD_TIME = 8;
export const PROJECT_VALIDATE_AND_BUSINESS = 9;
export const PROJECT_INVEST_COOPERATE_AGREE = 10;
export const PROJECT_VIDEO_SIGN_AGREE = 11;
export const PROJECT_VIDEO_CHECK = 13;

/**
 * The stage of each item, and the codes with which the platform passes or rejects it. The same code can mean
 * different things for different items.
 */
export const upgradeItems: Record<number, { stage: 0 | 1 | 2; passed?: number; rejected?: number }> = {
  [PROJECT_BUSINESS_EXAMPLE]: { stage: 0 },
  [PROJECT_BUSINESS_AGREE]: { stage: 0 },
  [PROJECT_UPLOAD_AGREE]: { stage: 0, passed: 2, rejected: 1 },
  [PROJECT_INVEST_COOPERATE_AGREE]: { stage: 0 },
  [PROJECT_VIDEO_SIGN_AGREE]: { stage: 0, passed: 1, rejected: 2 },
  [PROJECT_CHECK_READY]: { stage: 1 },
  [PROJECT_CHECK_TIME]: { stage: 1 },
  [PROJECT_CHECK_RESULT]: { stage: 1, passed: 2, rejected: 1 },
  [PROJECT_BUILD_READY]: { stage: 2 },
  [PROJECT_BUILD_TIME]: { stage: 2 },
  [PROJECT_VALIDATE_AND_BUSINESS]: { stage: 2, passed: 1 },
  [PROJECT_VIDEO_CHECK]: { stage: 2, passed: 1, rejected: 2 },
};

/** Returns a placeholder for an item that the project lacks. */
export const noItem = (): ProjectItem => ({
  id: 0,
  item_name: '',
  status: '',
  customer_operation: '',
  customer_content: null,
  user_content: null,
  user_confirm_time: '',
});

/** Returns the platform's verdict on an item, or `undefined` if there is none yet. */
export function verdictOf({ id, customer_operation }: ProjectItem): 'passed' | 'rejected' | undefined {
  const result = Number(customer_operation);
  const { passed, rejected } = upgradeItems[id] ?? {};
  if (!result) return undefined;
  if (result === passed) return 'passed';
  return result === rejected ? 'rejected' : undefined;
}

type ItemState = 'untouched' | 'submitted' | 'handled' | 'passed' | 'rejected';

/**
 * Returns the state of an item. Once the manager has submitted the item again, its state is 'submitted' until
 * the platform has handled it, whatever the previous verdict was.
 */
export function itemState(item: ProjectItem): ItemState {
  const status = Number(item.status);
  if (status === 1) return 'submitted';
  return status === 2 ? (verdictOf(item) ?? 'handled') : 'untouched';
}

/** Whether the manager has submitted or confirmed the item, whatever the platform's verdict is. */
export const isTouched = ({ status }: ProjectItem) => Number(status) > 0;

const idsFromLast = [
  PROJECT_VIDEO_CHECK,
  PROJECT_VALIDATE_AND_BUSINESS,
  PROJECT_BUILD_TIME,
  PROJECT_BUILD_READY,
  PROJECT_CHECK_RESULT,
  PROJECT_CHECK_TIME,
  PROJECT_CHECK_READY,
  PROJECT_UPLOAD_AGREE,
];

/**
 * Whether the platform has done something that the manager may not have seen yet. Checks the items from the
 * last to the first, and stops at the first one that gives a clear answer.
 */
export function hasNews(getItem: (id: number) => ProjectItem): boolean {
  for (const [index, id] of idsFromLast.entries()) {
    const { status, customer_operation, customer_content, user_confirm_time } = getItem(id);
    const hasResult = Number(customer_operation) > 0;
    const hasDate = Boolean(customer_content) && isZero(user_confirm_time);
    if (hasResult && (id === PROJECT_VALIDATE_AND_BUSINESS || id === PROJECT_CHECK_RESULT)) return true;
    if (hasDate && (id === PROJECT_BUILD_TIME || id === PROJECT_CHECK_TIME)) return true;
    if (Number(status)) return Number(status) === 2;
    const previousId = idsFromLast[index + 1];
    if (
      previousId &&
      previousId !== PROJECT_UPLOAD_AGREE &&
      Number(getItem(previousId).customer_operation) === 1
    )
      return false;
  }
  return false;
}
