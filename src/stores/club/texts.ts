import { endText } from 'kovan-stadium/time';
import { dayjs } from 'kovan-util/clock';
import { formatWeek, isZero } from 'kovan-util/date';
import {
  ACTIVITY_PAY_RULES,
  ACTIVITY_PRIZE_RULES,
  ACTIVITY_STATUS,
  ACTIVITY_SUB_TYPE,
  TYPE_DATE_BALL,
  TYPE_PK,
} from './kinds';
import type { ClubActivity, ClubPerson } from './types';

type Code = number | string | undefined;

/** Returns a function that maps a code to its text, or to '' if there is none. */
const textLookup = (texts: Record<number, string>) => (code: Code) => texts[Number(code)] ?? '';

const gameTypeTexts = { [ACTIVITY_SUB_TYPE.COMMON]: '常规打', [ACTIVITY_SUB_TYPE.COMPETE]: '竞技打' };

export const activityTypeText = textLookup({ [TYPE_DATE_BALL]: '约球', [TYPE_PK]: '挑战' });
export const playTypeText = textLookup(gameTypeTexts);
export const activitySubTypeText = textLookup({
  ...gameTypeTexts,
  [ACTIVITY_SUB_TYPE.SINGLE]: '单打',
  [ACTIVITY_SUB_TYPE.DOUBLE]: '双打',
});
export const payRuleText = textLookup({
  [ACTIVITY_PAY_RULES.AA]: '订场费AA',
  [ACTIVITY_PAY_RULES.AB]: '订场费AB',
  [ACTIVITY_PAY_RULES.A]: '订场费发起人买单',
});
export const activityPrizeRuleText = textLookup({
  [ACTIVITY_PRIZE_RULES.PAY_GROUND_FEE]: '有奖品',
  [ACTIVITY_PRIZE_RULES.OTHER]: '有奖品',
});

const statusText = textLookup({
  [ACTIVITY_STATUS.CREATED]: '创建成功',
  [ACTIVITY_STATUS.LAUNCH_SUCCESS]: '发起成功',
  [ACTIVITY_STATUS.CANCELED]: '已取消',
  [ACTIVITY_STATUS.FULLED_MEMBER]: '已满员',
  [ACTIVITY_STATUS.PLAYING]: '进行中',
  [ACTIVITY_STATUS.LAUNCH_ENDED]: '已结束',
  [ACTIVITY_STATUS.CREATE_ORDER]: '发起成功',
});

type SuccessCondition = Pick<ClubActivity, 'success_deadline' | 'success_min_number'>;

const minPlayersText = ({ success_min_number }: SuccessCondition) =>
  `参与人数≥${success_min_number ?? 0}人活动发起成功`;

/**
 * Returns the text for an activity's status. If `detailed`, the text for an activity that still needs players
 * says how many and by when.
 */
export function activityStatusText(
  activity: SuccessCondition & Pick<ClubActivity, 'status'>,
  detailed = false,
) {
  const { status, success_deadline } = activity;
  if (detailed && Number(status) === ACTIVITY_STATUS.CREATED && !isZero(success_deadline))
    return `${success_deadline}前,\n${minPlayersText(activity)}`;
  return statusText(status);
}

/**
 * Returns the text on a card that says how many players an activity needs and by when, or '' if the activity
 * has no deadline.
 */
export const conditionText = (activity: SuccessCondition) =>
  isZero(activity.success_deadline)
    ? ''
    : `${dayjs(activity.success_deadline).format('YYYY年MM月DD日HH:mm')}前，${minPlayersText(activity)}`;

/** Returns a period such as "2020年01月18日 周六 18:00-24:00(6h)". */
export function activityTimeInfo(start?: string, end?: string) {
  if (isZero(start) || isZero(end)) return '';
  const [from, to] = [dayjs(start), dayjs(end)];
  return `${from.format('YYYY年MM月DD日')} ${formatWeek(from)} ${from.format('HH:mm')}-${endText(to)}(${to.diff(from, 'hour')}h)`;
}

/** Returns the time for which an activity's courts are booked or, until they are, the planned time. */
export const activityTimeOf = ({ bill, starttime, endtime }: ClubActivity) =>
  activityTimeInfo(bill?.starttime, bill?.endtime) || activityTimeInfo(starttime, endtime);

/** Returns the title of an activity's page. Works without a type, while the activity is still loading. */
export const activityTitle = (type?: Code) => `${activityTypeText(type)}活动详情`;

/** Returns a person's name. The one given by the venue takes precedence over the player's own. */
export const nameOf = ({ name, user_name, username }: ClubPerson) => name || user_name || username || '';

/**
 * Returns the player's username, by which the members of a club know each other. Without one, returns the
 * name from `nameOf`.
 */
export const usernameOf = (person: ClubPerson) => person.username || nameOf(person);
