import { filter, isMobile } from 'kovan-util/phone';
import { membersOf } from '../../data/members';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { addPlayers } from '../players';
import { venueOf } from '../venue';
import { addMember } from '.';

const photoSets = perWorld(() => new Map<number, string>());

const requireList = ({ params }: Call, name: string): Record<string, any>[] =>
  Array.isArray(params[name]) && params[name].length ? params[name] : refuse(`参数错误：缺少 ${name}`);

type Contact = Record<'name' | 'mobile' | 'description', string>;

function importMembers({ world }: Call, stadium_id: number, contacts: Contact[]) {
  const known = new Set(membersOf(world).flatMap((one) => (one.stadium_id === stadium_id ? one.mobile : [])));
  const before = known.size;
  for (const contact of contacts) {
    if (!known.has(contact.mobile)) addMember(world, { stadium_id, is_contact: 1, ...contact });
    known.add(contact.mobile);
  }
  const added = known.size - before;
  return `成功导入${added}人${added < contacts.length ? `，${contacts.length - added}人已是会员` : ''}`;
}

function importPlayers({ world }: Call, stadium_id: number, contacts: Contact[]) {
  const added = addPlayers(world, stadium_id, contacts);
  return `导入成功，共${added}人${added < contacts.length ? `，${contacts.length - added}人已是球友` : ''}`;
}

/**
 * Imports all rows, or none if one of them is invalid. People who are already members or players stay as they
 * are.
 */
function importContacts(call: Call) {
  const rows = requireList(call, 'stadium_vip');
  const stadium_id = venueOf({ ...call, params: rows[0] }).id;
  for (const row of rows) {
    requireFields(row, 'vip_name', 'user_type');
    if (row.stadium_id !== stadium_id) refuse('参数错误：stadium_id');
    if (row.user_type !== rows[0].user_type) refuse('参数错误：user_type');
    if (typeof row.mobile !== 'string' || !isMobile(row.mobile)) refuse('手机号格式错误');
  }
  const contacts = rows.map(({ vip_name: name, mobile, description = '' }) => ({
    name,
    mobile: filter(mobile),
    description,
  }));
  return (rows[0].user_type === 2 ? importPlayers : importMembers)(call, stadium_id, contacts);
}

/** Routes for adding several members or players at once. */
export const memberImport: Routes = {
  'POST stadium-vip/batch-add-info': importContacts,
  'POST user-action/save': (call) => void requireList(call, 'contacts'),
  'POST stadium-enter-apply/upload-vip-excel': (call) => {
    venueOf(call);
    if (!/\.xlsx?$/.test(call.params.excel)) refuse('参数错误：excel');
  },
  'GET uploadpicmember/list': (call) => {
    const picurl = photoSets(call.world).get(venueOf(call).id);
    return { data: picurl ? [{ picurl }] : [] };
  },
  'POST uploadpicmember/add': (call) => {
    requireFields(call.params, 'picurl');
    photoSets(call.world).set(venueOf(call).id, call.params.picurl);
  },
  'POST stadium/guide-stage': (call) => {
    if (!/^[123]$/.test(call.params.stage)) refuse('参数错误：stage');
    venueOf(call).detail.guide_stage = Number(call.params.stage);
  },
};
