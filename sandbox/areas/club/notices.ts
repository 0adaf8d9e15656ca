import { dayjs, now } from 'kovan-util/clock';
import { ACTIVITY_STATUS } from '../../../src/stores/club/kinds';
import { type ActivitySeed, allActivities, totalRounds } from '../../data/activities';
import { playerIdOf } from '../../data/rooms';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { activitiesOf, activityOf, challengeType, isIn, nameOf, organiserPays, statusOf } from './activities';
import { clubOf, note } from './context';

const { CANCELED, LAUNCH_ENDED } = ACTIVITY_STATUS;

const reportedRounds = ({ rounds }: ActivitySeed) => Object.values(rounds).reduce((sum, one) => sum + one, 0);

/** Whether a player can report the score of a challenge: only after it, until the end of the month. */
const canReport = (activity: ActivitySeed, me: number) =>
  activity.activity_type === challengeType &&
  isIn(activity.users, me) &&
  statusOf(activity) === LAUNCH_ENDED &&
  now().isSame(activity.endtime, 'month');

function reportScore(call: Call) {
  const activity = activityOf(call);
  const me = playerIdOf(call.user.id);
  const score = Number(call.params.score);
  if (!canReport(activity, me)) refuse('该挑战已不能上报战绩');
  if (!(score >= 0 && score <= totalRounds - reportedRounds(activity))) refuse('上报的局数有误');
  activity.rounds[me] = score;
  note(clubOf(call), `${call.user.username} 上报了挑战战绩：获胜${score}局`);
}

/** Returns a player's share of the cost of the courts, in fen. */
function shareOf({ pay_rule, users, organiser, order }: ActivitySeed, me: number) {
  const fee = order?.cost ?? 0;
  const isOrganiser = organiser.user_id === me;
  if (pay_rule === organiserPays) return isOrganiser ? fee : 0;
  if (pay_rule === 1) return Math.round(fee / users.length);
  return Math.round(isOrganiser ? fee / 2 : fee / 2 / Math.max(1, users.length - 1));
}

/**
 * Returns the notices to show the manager about an activity: how it ended, unless they have seen that
 * already, and a reminder to report the score if it is still missing.
 */
function noticesOf(activity: ActivitySeed, me: number) {
  const { id: activity_id, starttime, endtime, created_time, ground_names, organiser } = activity;
  const about = `您参与的${dayjs(starttime).format('M月D日')}${nameOf(activity)}活动`;
  const status = activity.seenBy.includes(me) ? undefined : statusOf(activity);
  const failed = { title: '活动发起失败', content: `${about}因人数不足已取消`, activity_id };
  const paid = {
    title: '订场费支付成功',
    content: `${about}已结束，订场费{{args}}已从Kovan余额支付`,
    fee: shareOf(activity, me),
    activity_id,
  };
  const score = {
    activity_id,
    user_id: organiser.user_id,
    user_name: organiser.username,
    starttime,
    endtime,
    created_time,
    ground_names,
    reported_rounds: reportedRounds(activity),
    total_rounds: totalRounds,
  };
  return {
    ...(status === CANCELED && { activity_fail: failed }),
    ...(status === LAUNCH_ENDED && activity.order && { activity_pay: paid }),
    ...(canReport(activity, me) && !(me in activity.rounds) && { score }),
  };
}

export const clubNotices: Routes = {
  'POST activity/report-score': reportScore,
  'GET club/check-activity-status': (call) => {
    const me = playerIdOf(call.user.id);
    return activitiesOf(call.world, clubOf(call))
      .filter(({ users }) => isIn(users, me))
      .map((activity) => noticesOf(activity, me))
      .filter((entry) => Object.keys(entry).length);
  },
  'POST club/update-activity-status': (call) => {
    requireFields(call.params, 'activity_id');
    const id = Number(call.params.activity_id);
    const activity = allActivities(call.world).find((one) => one.id === id) ?? refuse('活动不存在');
    clubOf(call, activity.club_id);
    activity.seenBy.push(playerIdOf(call.user.id));
  },
};
