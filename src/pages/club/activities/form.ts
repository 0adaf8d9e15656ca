import { dayjs, now } from 'kovan-util/clock';
import type { Rule } from 'kovan-util/validate';
import { TYPE_PK } from '@/stores/club/kinds';
import type { NewActivity } from '@/stores/club/types';

export const minPlayers = 2;
export const maxRemarkLength = 80;

/**
 * The fields of the form, without the courts and the time. A field that hasn't been filled in is 0, false or
 * ''.
 */
export type ActivityFields = Omit<NewActivity, 'date' | 'starttime' | 'endtime' | 'ground_ids'> & {
  agrees: boolean;
};

export const blankActivity = (activity_type: number): ActivityFields => ({
  activity_type,
  activity_sub_type: 0,
  max_number: '',
  success_min_number: '',
  success_deadline: '',
  agrees: false,
  pay_rule: 0,
  prize_rule: 0,
  content: '',
  is_join: 0,
});

const isTrue = Boolean;

export const activityRules: readonly Rule<ActivityFields>[] = [
  { field: 'activity_sub_type', test: isTrue, message: '请选择打球类型' },
  { field: 'max_number', test: isTrue, message: '请选择打球总人数' },
  { field: 'success_min_number', test: isTrue, message: '请选择活动发起成功的最少人数' },
  { field: 'success_deadline', test: isTrue, message: '请选择活动截止时间' },
  { field: 'agrees', test: isTrue, message: '请阅读并同意活动规则' },
  { field: 'pay_rule', test: isTrue, message: '请选择订场费用分摊规则' },
  {
    field: 'prize_rule',
    test: (rule, { activity_type }) => rule > 0 || activity_type !== TYPE_PK,
    message: '请选择挑战奖品',
  },
  { field: 'content', test: ({ length }) => length <= maxRemarkLength, message: '备注大于80个字' },
];

/** Returns what is wrong with the deadline for joining, or ''. */
export function deadlineFault(deadline: string, start_time: string, leadMinutes: number): string {
  if (dayjs(deadline).isBefore(now())) return '活动报名结束时间必须大于当前时间';
  const isEarlyEnough = !dayjs(deadline).add(leadMinutes, 'minute').isAfter(start_time);
  return isEarlyEnough ? '' : `活动报名结束时间必须早于开场时间${leadMinutes}分钟`;
}
