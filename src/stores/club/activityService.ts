import { get, post } from 'kovan-util/service';
import { clubParams } from './context';
import type { ActivityDialogEntry, ClubActivity, NewActivity, Page, PaymentDemand } from './types';

type Id = number | string;

const activityParams = (activity_id: Id) => ({ ...clubParams(), activity_id });

/** Requests about the current club's games and challenges. */
export const activityService = {
  getCreateActivityEnable: get('activity/create-activity-enable', clubParams),
  /** Creates an activity. If the servers demand a payment first, returns that payment. */
  postAddActivity: post('activity/add', (params: NewActivity) => ({
    ...clubParams(),
    ...params,
  })).returns<PaymentDemand | null>(),
  /** Returns the activities of one type. Type 0 stands for those in which the manager takes part. */
  getActivityList: get('activity/list', (activity_type: number, page: number, page_size: number) => ({
    ...clubParams(),
    activity_type,
    page,
    page_size,
    status: 0,
  })).returns<Page<ClubActivity>>(),
  /**
   * Accepts a club's id, because a chat message may be about another club's activity. The request is `quiet`:
   * the activities' cards in the chat load without a tap, and show failures themselves.
   */
  getActivityDetail: get(
    'activity/detail',
    (activity_id: Id, club_id?: Id) => ({ ...activityParams(activity_id), ...(club_id && { club_id }) }),
    { quiet: true },
  ).returns<ClubActivity | null>(),
  /**
   * Returns a message for the manager, or a `PaymentDemand` if they have to top up their balance first.
   * `postExitActivity` returns a message too.
   */
  postJoinActivity: post('activity/join', activityParams).returns<string | PaymentDemand | null>(),
  postExitActivity: post('activity/exit', activityParams).returns<string | null>(),
  postCancelActivity: post('activity/cancel', activityParams),
  /** Reports the number of rounds that the manager has won. */
  postReportScore: post('activity/report-score', (activity_id: Id, score: number) => ({
    ...activityParams(activity_id),
    score,
  })),

  getActivityAlertsCheck: get('club/check-activity-status', clubParams).returns<Page<ActivityDialogEntry>>(),
  /** Marks the notice about an activity as seen by the manager. */
  postUpdateActivityStatus: post('club/update-activity-status', (activity_id: Id) => ({ activity_id })),
};
