/*
 * Lists, adds, changes and deletes trainees of two kinds, told apart by trainee_type. Type 0 is
 * added with a full record that includes coach, birthday and account fields, any other type with
 * just a name and user_mobile. List and add take the venue from the request, whereas update and
 * delete go through find.
 */
import { type TraineeSeed, trainee, traineesOf } from '../../data/training';
import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueOf } from '../venue';

/**
 * Returns the trainee whose id is in the request, if the user works at the trainee's venue. Takes the venue
 * from the trainee's record, as not every request contains it.
 */
function find(call: Call): TraineeSeed {
  const found =
    traineesOf(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('学员不存在');
  // The result is unused; the call is there to refuse users outside that venue.
  venueOf({ ...call, params: { stadium_id: found.stadium_id } });
  return found;
}

const requireMobile = (text: unknown) => /^1\d{10}$/.test(String(text)) || refuse('手机号格式错误');

export const trainees: Routes = {
  'GET trainee/list': (call) => {
    const { world, params } = call;
    const { id } = venueOf(call);
    const type = Number(params.trainee_type) || 0;
    const coach = Number(params.coach_id) || 0;
    // The coach filter applies to type 0 alone, and coach 0 means no filter: coach_id 5 narrows a
    // type 0 list but is ignored for type 1.
    const rows = traineesOf(world).filter(
      (one) =>
        one.stadium_id === id && one.trainee_type === type && (type || !coach || one.coach_id === coach),
    );
    return { data: pageOf(rows, params), total: rows.length };
  },
  'POST trainee/add': (call) => {
    const { world, params } = call;
    const { id: stadium_id } = venueOf(call);
    const trainee_type = Number(params.trainee_type) || 0;
    // Which mobile field is required depends on the type; the remaining fields of type 0 are
    // checked further down.
    requireFields(params, 'trainee_name', trainee_type ? 'user_mobile' : 'trainee_mobile');
    const id = world.nextId();
    const { trainee_name, trainee_mobile, user_mobile, username, mobile, sex, birthday } = params;
    if (trainee_type) {
      requireMobile(user_mobile);
      traineesOf(world).unshift(trainee(id, stadium_id, { trainee_type, trainee_name, user_mobile }));
      return { id };
    }
    requireFields(params, 'username', 'mobile', 'sex', 'birthday');
    requireMobile(trainee_mobile);
    requireMobile(mobile);
    const coach_id = Number(params.coach_id) || 0;
    // The request's mobile is stored as user_mobile, beside the separate trainee_mobile.
    const person = { trainee_name, trainee_mobile, username, user_mobile: mobile, sex: Number(sex) };
    const more = { ...person, coach_id, birthday: `${birthday} 00:00:00`, user_qr: `kovan-trainee-${id}` };
    traineesOf(world).unshift(trainee(id, stadium_id, more));
    return { id };
  },
  'POST trainee/update': (call) => {
    const { trainee_name, user_mobile } = call.params;
    requireFields(call.params, 'trainee_name', 'user_mobile');
    requireMobile(user_mobile);
    return Object.assign(find(call), { trainee_name, user_mobile });
  },
  'POST trainee/del': (call) => {
    const all = traineesOf(call.world);
    all.splice(all.indexOf(find(call)), 1);
    return 1;
  },
};
