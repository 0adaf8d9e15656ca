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

/** A code without a text gives an empty one. */
const textOf = (texts: Record<number, string>) => (code: Code) => texts[Number(code)] ?? '';

const games = { [ACTIVITY_SUB_TYPE.COMMON]: '常规打', [ACTIVITY_SUB_TYPE.COMPETE]: '竞技打' };

export const activityTypeText = textOf({ [TYPE_DATE_BALL]: '约球', [TYPE_PK]: '挑战' });
export const playTypeText = textOf(games);
export const activitySubTypeText = textOf({
  ...games,
  [ACTIVITY_SUB_TYPE.SINGLE]: '单打',
  [ACTIVITY_SUB_TYPE.DOUBLE]: '双打',
});
export const payRuleText = textOf({
  [ACTIVITY_PAY_RULES.AA]: '订场费AA',
  [ACTIVITY_PAY_RULES.AB]: '订场费AB',
  [ACTIVITY_PAY_RULES.A]: '订场费发起人买单',
});
export const activityPrizeRuleText = textOf({
  [ACTIVITY_PRIZE_RULES.PAY_GROUND_FEE]: '有奖品',
  [ACTIVITY_PRIZE_RULES.OTHER]: '有奖品',
});

const statusText = textOf({
  [ACTIVITY_STATUS.CREATED]: '创建成功',
  [ACTIVITY_STATUS.LAUNCH_SUCCESS]: '发起成功',
  [ACTIVITY_STATUS.CANCELED]: '已取消',
  [ACTIVITY_STATUS.FULLED_MEMBER]: '已满员',
  [ACTIVITY_STATUS.PLAYING]: '进行中',
  [ACTIVITY_STATUS.LAUNCH_ENDED]: '已结束',
  [ACTIVITY_STATUS.CREATE_ORDER]: '发起成功',
});

type Terms = Pick<ClubActivity, 'success_deadline' | 'success_min_number'>;

const enough = ({ success_min_number }: Terms) => `参与人数≥${success_min_number ?? 0}人活动发起成功`;

/** `detailed` says of an activity that still waits for players how many it needs, and until when. */
export function activityStatusText(activity: Terms & Pick<ClubActivity, 'status'>, detailed = false) {
  const { status, success_deadline } = activity;
  if (detailed && Number(status) === ACTIVITY_STATUS.CREATED && !isZero(success_deadline))
    return `${success_deadline}前,\n${enough(activity)}`;
  return statusText(status);
}

/** What a card says of that. */
export const conditionText = (activity: Terms) =>
  isZero(activity.success_deadline)
    ? ''
    : `${dayjs(activity.success_deadline).format('YYYY年MM月DD日HH:mm')}前，${enough(activity)}`;

/** "2020年01月18日 周六 18:00-24:00(6h)" */
export function activityTimeInfo(start?: string, end?: string) {
  if (isZero(start) || isZero(end)) return '';
  const [from, to] = [dayjs(start), dayjs(end)];
  return `${from.format('YYYY年MM月DD日')} ${formatWeek(from)} ${from.format('HH:mm')}-${endText(to)}(${to.diff(from, 'hour')}h)`;
}

/** Until its order exists, an activity has only times of its own. */
export const timeOf = ({ bill, starttime, endtime }: ClubActivity) =>
  activityTimeInfo(bill?.starttime, bill?.endtime) || activityTimeInfo(starttime, endtime);

/** Of the page that shows one, as long as its kind is unknown too. */
export const activityTitle = (type?: Code) => `${activityTypeText(type)}活动详情`;

/** The name that the venue gave comes before the player's own. */
export const nameOf = ({ name, user_name, username }: ClubPerson) => name || user_name || username || '';

/** By which the players of a club know each other. */
export const ownNameOf = (person: ClubPerson) => person.username || nameOf(person);
