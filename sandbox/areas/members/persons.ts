import { isMobile } from 'kovan-util/phone';
import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { venueOf } from '../venue';
import { members } from '.';

type StaffRow = Record<string, any>;

const staffRows = perWorld((): StaffRow[] => []);

function staffOf(call: Call): StaffRow {
  const row = staffRows(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('员工不存在');
  venueOf({ ...call, params: row });
  return row;
}

function staffPage(call: Call) {
  const { id } = venueOf(call);
  return pageOf(
    staffRows(call.world).filter(({ stadium_id }) => stadium_id === id),
    call.params,
  );
}

function fieldsOf({ params }: Call) {
  requireFields(params, 'name', 'member_type');
  const { name, sex, birthday, avatar, position, description } = params;
  const given = Object.entries({ name, sex, birthday, avatar, position, description });
  return {
    ...Object.fromEntries(given.filter(([, value]) => value !== undefined)),
    member_type: Number(params.member_type),
  };
}

/**
 * Returns a handler for the short member form. It adds the fields of the full form and calls `path`, the full
 * form's route.
 */
const viaFullForm = (path: string) => (call: Call) =>
  members[path]({ ...call, params: { ...call.params, vip_name: call.params.name, user_type: 1 } });

/** Routes for single records of members and staff. */
export const persons: Routes = {
  'GET stadium-vip/list': (call) => (members['GET stadium-vip/list-info'](call) as { data: object[] }).data,
  'GET stadium-vip/info': members['GET stadium-vip/detail-info'],
  'POST stadium-vip/add': viaFullForm('POST stadium-vip/add-info'),
  'POST stadium-vip/update': viaFullForm('POST stadium-vip/update-info'),

  'GET sub-account/list': staffPage,
  'GET stadium-member/list': staffPage,
  'POST stadium-member/add': (call) => {
    const { world, params } = call;
    if (!isMobile(params.mobile)) refuse('手机号格式错误');
    const row = {
      ...fieldsOf(call),
      id: world.nextId(),
      stadium_id: venueOf(call).id,
      mobile: params.mobile,
    };
    staffRows(world).push(row);
    return row;
  },
  'POST stadium-member/update': (call) => Object.assign(staffOf(call), fieldsOf(call)),
  'GET stadium-member/info': staffOf,
  'POST stadium-member/del': (call) => {
    const rows = staffRows(call.world);
    rows.splice(rows.indexOf(staffOf(call)), 1);
  },
};
