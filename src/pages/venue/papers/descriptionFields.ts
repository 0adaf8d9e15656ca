import type { VenueRecord } from 'kovan-stadium/venue/types';
import { isoDate } from 'kovan-util/date';
import { regionsIfLoaded } from 'kovan-util/regionLazy';
import type { StadiumInfo } from '@/stores/apply/StadiumInfoModel';
import { type DescriptionFields, owned } from './descriptionRules';

const textOf = (value: unknown) => String(value ?? '');
const measureOf = (value: unknown) => (Number(value) > 0 ? String(value) : '');

export function fieldsOf({ ground_count, tags, detail }: VenueRecord): DescriptionFields {
  return {
    ground_count: Number(ground_count) || 0,
    stadium_size: measureOf(detail?.stadium_size),
    ground_min_height: measureOf(detail?.ground_min_height),
    ground_max_height: measureOf(detail?.ground_max_height),
    stadium_floor_desc: textOf(detail?.stadium_floor_desc),
    tags: (tags ?? []).map(Number),
    stadium_type: textOf(detail?.stadium_type) === '' ? '' : Number(detail?.stadium_type),
    rent_date_start: isoDate(detail?.rent_date_start),
    rent_date_end: isoDate(detail?.rent_date_end),
    members_count: textOf(detail?.members_count),
  };
}

export const noArea = {
  province_id: undefined,
  city_id: undefined,
  county_id: undefined,
  province_name: undefined,
  city_name: undefined,
  county_name: undefined,
};

/**
 * The fields of the first page of the venue's application form. The area is a single field, so that merging
 * two edits can't mix the province of one with the city of the other.
 */
type Basics = Omit<StadiumInfo, keyof typeof noArea> & { area: string };

export function basicsOf(info: StadiumInfo): Basics {
  const { province_id, city_id, county_id, province_name, city_name, county_name, ...basics } = info;
  const area = { province_id, city_id, county_id, province_name, city_name, county_name };
  return { ...basics, area: JSON.stringify(area) };
}

/** All fields of the form on `StadiumInfoPage`. */
export type AllFields = Basics & DescriptionFields;

export const names = {
  stadium_name: '场馆名称',
  stadium_phone: '订场电话',
  area: ({ area }: AllFields) => `所在地区：${regionsIfLoaded()?.areaText(JSON.parse(area))}`,
  stadium_addr: '场馆地址',
  stadium_create_date: '建馆时间',
  guard: '联系人',
  sex: ({ sex }: AllFields) => `联系人性别：${Number(sex) === 1 ? '先生' : '女士'}`,
  phone: '联系人手机',
  stadium_size: '场馆面积',
  ground_min_height: '最低高度',
  ground_max_height: '最高高度',
  stadium_floor_desc: '所在楼层',
  stadium_type: ({ stadium_type }: AllFields) => `场馆产权：${stadium_type === owned ? '自有' : '租用'}`,
  rent_date_start: '租期开始',
  rent_date_end: '租期结束',
  members_count: '员工人数',
};
