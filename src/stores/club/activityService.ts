import { get, post } from 'kovan-util/service';
import { ofClub } from './context';
import type { ActivityDialogEntry, ClubActivity, NewActivity, Page, PaymentDemand } from './types';

type Id = number | string;

const activity = (activity_id: Id) => ({ ...ofClub(), activity_id });

/** The games and challenges of the current club. */
export const activityService = {
  getCreateActivityEnable: get('activity/create-activity-enable', ofClub),
  /** Answers what is to be paid first, if anything. */
  postAddActivity: post('activity/add', (params: NewActivity) => ({
    ...ofClub(),
    ...params,
  })).gives<PaymentDemand | null>(),
  /** Of one kind; with 0 those in which the manager takes part. */
  getActivityList: get('activity/list', (activity_type: number, page: number, page_size: number) => ({
    ...ofClub(),
    activity_type,
    page,
    page_size,
    status: 0,
  })).gives<Page<ClubActivity>>(),
  /**
   * A message may speak of another club than the current one. Cards ask for it by themselves, and what shows it tells a
   * failure in its place.
   */
  getActivityDetail: get(
    'activity/detail',
    (activity_id: Id, club_id?: Id) => ({ ...activity(activity_id), ...(club_id && { club_id }) }),
    { quiet: true },
  ).gives<ClubActivity | null>(),
  /** Answers a text for the manager, as the next one. */
  postJoinActivity: post('activity/join', activity).gives<string | PaymentDemand | null>(),
  postExitActivity: post('activity/exit', activity).gives<string | null>(),
  postCancelActivity: post('activity/cancel', activity),
  /** The rounds that the manager has won. */
  postReportScore: post('activity/report-score', (activity_id: Id, score: number) => ({
    ...activity(activity_id),
    score,
  })),

  getActivityAlertsCheck: get('club/check-activity-status', ofClub).gives<Page<ActivityDialogEntry>>(),
  /** The manager has seen what there was to tell of it. */
  postUpdateActivityStatus: post('club/update-activity-status', (activity_id: Id) => ({ activity_id })),
};
