import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { regionsIfLoaded } from 'kovan-util/regionLazy';
import type { Rule } from 'kovan-util/validate';
import { compareStructural } from 'mobx';
import { PageModel } from './PageModel';

const blankInfo = () => ({
  stadium_id: 0,
  stadium_name: '',
  stadium_phone: '',
  province_id: 0,
  city_id: 0,
  county_id: 0,
  stadium_addr: '',
  /** "YYYY-MM-DD" */
  stadium_create_date: '',
  /** The contact person's name. `sex` (1 male, 2 female) and `phone` are the contact person's too. */
  guard: '',
  sex: 0,
  phone: '',
  old_stadium_id: 0,
  /** 0 not submitted, 1 under review, 2 approved, 3 rejected */
  apply_status: 0,
  enter_code: '',
  enter_mobile: '',
});

export interface StadiumInfo extends ReturnType<typeof blankInfo> {
  province_name?: string;
  city_name?: string;
  county_name?: string;
}

/**
 * Returns the defaults for missing fields. Leaves out the fields that only the servers set: the whole record
 * is sent back, and a default would overwrite them.
 */
export function defaultInfo() {
  const { old_stadium_id: _, apply_status: __, ...defaults } = blankInfo();
  return defaults;
}

const isChosen = (value: unknown) => Number(value) > 0;

const rules: Rule<StadiumInfo>[] = [
  { field: 'stadium_name', test: 'required', message: '请填写场馆名称' },
  { field: 'stadium_phone', test: 'required', message: '请填写订场电话' },
  { field: 'stadium_phone', test: 'telOrMobile', message: '请填写正确的订场电话' },
  { field: 'province_id', test: isChosen, message: '请选择所在地区' },
  { field: 'city_id', test: isChosen, message: '请选择所在地区' },
  { field: 'county_id', test: isChosen, message: '请选择所在地区' },
  { field: 'stadium_addr', test: 'required', message: '请填写详细地址信息' },
  { field: 'stadium_create_date', test: (date) => !isZero(date), message: '请填写建馆时间' },
  {
    field: 'stadium_create_date',
    test: (date) => !dayjs(date).isAfter(now(), 'day'),
    message: '请填写正确的建馆时间',
  },
  { field: 'guard', test: 'required', message: '请填写联系人' },
  { field: 'guard', test: (name) => [...name].length > 1, message: '联系人请输入完整姓名' },
  { field: 'sex', test: isChosen, message: '请填写联系人性别' },
  { field: 'phone', test: 'required', message: '请填写联系人手机号' },
  { field: 'phone', test: 'mobile', message: '请填写正确的联系人手机号' },
];

const areaOf = ({ province_id, city_id, county_id }: StadiumInfo) => ({ province_id, city_id, county_id });

interface Edits extends StadiumInfo {
  area: [ReturnType<typeof areaOf>];
}

/** The venue page, the first one of the application form: name, address and contact person. */
export class StadiumInfoModel extends PageModel<StadiumInfo> {
  readonly rules = rules;
  protected override readonly names = {
    stadium_name: '场馆名称',
    stadium_phone: '订场电话',
    area: ({ area: [area] }: Edits) => `所在地区：${regionsIfLoaded()?.areaText(area) || '有改动'}`,
    stadium_addr: '场馆地址',
    stadium_create_date: '建馆时间',
    guard: '联系人',
    sex: ({ sex }: Edits) => `联系人性别：${['无', '先生', '女士'][sex]}`,
    phone: '联系人手机',
    enter_code: '邀请码',
    enter_mobile: '推荐手机号',
  };

  constructor() {
    super(blankInfo, defaultInfo);
  }

  /** Leaves out the area's names, which change only together with its ids. */
  protected override editsOf(record: StadiumInfo) {
    const { province_id, city_id, county_id, province_name, city_name, county_name, ...fields } = record;
    return { ...fields, area: [areaOf(record)] };
  }

  protected override applyEdits({ area: [area], ...fields }: Edits) {
    const hasNewArea = !compareStructural(area, areaOf(this.data));
    const noNames = { province_name: undefined, city_name: undefined, county_name: undefined };
    Object.assign(this.data, fields, area, hasNewArea && noNames);
  }
}
