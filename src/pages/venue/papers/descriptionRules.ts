import { today } from 'kovan-util/clock';
import { isFloat } from 'kovan-util/number';
import type { Rule } from 'kovan-util/validate';

/** Details of the venue's building. Measurements are strings, exactly as the user typed them. */
export interface DescriptionFields {
  ground_count: number;
  /** Square metres. */
  stadium_size: string;
  /** Ceiling height in metres. */
  ground_min_height: string;
  ground_max_height: string;
  stadium_floor_desc: string;
  tags: number[];
  stadium_type: number | '';
  /** "YYYY-MM-DD" */
  rent_date_start: string;
  rent_date_end: string;
  members_count: string;
}

export const owned = 1;

export const propertyRightDesc = [
  { label: '自有', value: owned },
  { label: '租用', value: 0 },
];

/** Minimum area per court, in square metres. */
export const minAreaPerGround = 90;

const isOwned = ({ stadium_type }: DescriptionFields) => stadium_type === owned;

/**
 * Whether the lease started this month or earlier. Ignores the day, because the manager chooses only the
 * month.
 */
const hasBegun = (start: string) => start !== '' && start.slice(0, 7) <= today().slice(0, 7);

type Check = Rule<DescriptionFields>;

const checks: [Check['field'], Check['test'], Check['message']][] = [
  ['stadium_size', 'required', '请填写“场馆面积”'],
  ['stadium_size', isFloat, '请确认“场馆面积”是否填写正确'],
  [
    'stadium_size',
    (size, form) => Number(size) >= minAreaPerGround * form.ground_count,
    '请确认“场馆面积”是否填写正确, 一般不低于片场数x90哦',
  ],
  ['ground_min_height', 'required', '请填写“场馆高度”'],
  ['ground_max_height', 'required', '请填写“场馆高度”'],
  ['ground_min_height', isFloat, '请确认“场馆高度最低”是否填写正确'],
  ['ground_max_height', isFloat, '请确认“场馆高度最高”是否填写错误'],
  ['ground_max_height', (height) => Number(height) >= 6, '“场馆高度最高”不能低于6米'],
  [
    'ground_max_height',
    (height, form) => Number(height) >= Number(form.ground_min_height),
    '请确认“场馆高度范围”填写是否正确',
  ],
  ['stadium_floor_desc', 'required', '请填写“所在楼层”'],
  ['tags', 'required', '请选择“场馆配套”'],
  ['stadium_type', 'required', '请选择“场馆产权”'],
  ['rent_date_start', (start, form) => isOwned(form) || hasBegun(start), '请确认“租期开始日期”是否正确'],
  ['rent_date_end', (end, form) => isOwned(form) || end !== '', '请选择“租期结束日期”'],
  ['members_count', 'required', (form) => (isOwned(form) ? '请选择“员工人数”' : '请填写“员工人数”')],
  ['members_count', (count) => /^\d+$/.test(count), '请确认“员工人数”是否填写正确'],
];

export const descriptionRules = checks.map(([field, test, message]): Check => ({ field, test, message }));
