import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueWithPermission } from '.';
import { applicationOf } from './application';

const venueFields = ['stadium_name', 'stadium_addr', 'province_id', 'city_id', 'county_id'];
const applicationFields = ['stadium_phone', 'stadium_create_date', 'guard', 'sex', 'phone'];
const numericFields = [
  'stadium_size',
  'ground_min_height',
  'ground_max_height',
  'stadium_type',
  'members_count',
];

/** Saves the venue's description. The sandbox doesn't review it, so it takes effect at once. */
function save(call: Call) {
  const { params } = call;
  requireFields(params, ...venueFields, ...applicationFields, ...numericFields, 'stadium_floor_desc', 'tags');
  if (Number(params.stadium_type) !== 1) requireFields(params, 'rent_date_start', 'rent_date_end');
  const venue = venueWithPermission(call, 'stadium-info');
  if (venue.detail.ground_max_height && !venue.is_wechat_stadium) refuse('场馆信息已提交，修改请联系客服');

  venue.name = params.stadium_name;
  venue.addr = params.stadium_addr;
  venue.phone = params.stadium_phone;
  venue.tags = JSON.parse(params.tags);
  for (const field of ['province_id', 'city_id', 'county_id']) venue[field] = Number(params[field]);
  for (const field of numericFields) venue.detail[field] = Number(params[field]);
  venue.detail.stadium_floor_desc = params.stadium_floor_desc;
  for (const field of ['rent_date_start', 'rent_date_end'])
    venue.detail[field] = `${params[field] || '0000-00-00'} 00:00:00`;
  const { stadium } = applicationOf(call.world, venue);
  for (const field of applicationFields) stadium[field] = params[field];
}

export const description: Routes = { 'POST stadium/save-stadium-info': save };
