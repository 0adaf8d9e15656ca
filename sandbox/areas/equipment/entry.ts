import { now } from 'kovan-util/clock';
import type { StadiumAuthUser } from '../../../src/stores/equipment/authUserService';
import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { venueWithPermission } from '../venue';

type Person = Required<StadiumAuthUser> & { stadium_id: number };

const person = (
  id: number,
  stadium_id: number,
  username: string,
  days: number,
  more: Partial<Person> = {},
): Person => ({
  id,
  stadium_id,
  username,
  mobile: String(13_900_020_000 + id),
  effect_time_end: `${now().add(days, 'day').format('YYYY-MM-DD')} 00:00:00`,
  face_photo: '',
  remark: '',
  user_qr: `kovan-visitor-${id}`,
  ...more,
});

/** People who may enter while nobody is on duty, newest first. */
const authorisedPeople = perWorld(() => [
  person(4, 101, '周教练', 90, { face_photo: '/user/2026/coach.jpg', remark: '周二、周四晚带训练班' }),
  person(3, 101, '孙师傅', 0, { remark: '更换灯管' }),
  person(2, 101, '保洁刘阿姨', -12, { face_photo: '/user/2026/cleaner.jpg' }),
  person(1, 102, '吴队长', 30, { remark: '俱乐部自带器材' }),
  person(5, 106, '何教练', 60, { remark: '早场自己开门' }),
]);

const key = 'stadium-auth-user';

const peopleOfVenue = (call: Call) => {
  const { id } = venueWithPermission(call, key);
  return authorisedPeople(call.world).filter(({ stadium_id }) => stadium_id === id);
};

function find(call: Call) {
  const found =
    authorisedPeople(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('授权不存在');
  venueWithPermission({ ...call, params: { stadium_id: found.stadium_id } }, key);
  return found;
}

function read(params: Call['params']) {
  requireFields(params, 'mobile', 'username', 'effect_time_end');
  const { mobile, username, effect_time_end, face_photo = '', remark = '' } = params;
  if (!/^1\d{10}$/.test(mobile)) refuse('手机号格式错误');
  return { mobile, username, face_photo, remark, effect_time_end: `${effect_time_end} 00:00:00` };
}

export const entry: Routes = {
  'GET stadium-auth-user/list': (call) => pageOf(peopleOfVenue(call), call.params),
  'POST stadium-auth-user/add': (call) => {
    const fields = read(call.params);
    if (peopleOfVenue(call).some(({ mobile }) => mobile === fields.mobile)) refuse('该手机号已授权');
    const id = call.world.nextId();
    authorisedPeople(call.world).unshift({ ...person(id, Number(call.params.stadium_id), '', 0), ...fields });
  },
  'POST stadium-auth-user/update': (call) => void Object.assign(find(call), read(call.params)),
  'POST stadium-auth-user/del': (call) => {
    const all = authorisedPeople(call.world);
    all.splice(all.indexOf(find(call)), 1);
  },
};
