import { filter, isMobile } from 'kovan-util/phone';
import { membersOf } from '../../data/members';
import { type Call, need, type Routes, refuse } from '../../types';
import { part } from '../../world';
import { venueOf } from '../venue';
import { addMember } from '.';

const photoSets = part(() => new Map<number, string>());

const listOf = ({ params }: Call, name: string): Record<string, any>[] =>
  Array.isArray(params[name]) && params[name].length ? params[name] : refuse(`参数错误：缺少 ${name}`);

/** All rows or none. Whoever is a member already stays as he is. */
function importMembers(call: Call) {
  const rows = listOf(call, 'stadium_vip');
  const stadium_id = venueOf({ ...call, params: rows[0] }).id;
  for (const row of rows) {
    need(row, 'vip_name', 'user_type');
    if (row.stadium_id !== stadium_id) refuse('参数错误：stadium_id');
    if (typeof row.mobile !== 'string' || !isMobile(row.mobile)) refuse('手机号格式错误');
  }
  const known = new Set(
    membersOf(call.world).flatMap((one) => (one.stadium_id === stadium_id ? one.mobile : [])),
  );
  const before = known.size;
  for (const { vip_name: name, description = '', ...row } of rows) {
    const mobile = filter(row.mobile);
    if (!known.has(mobile)) addMember(call.world, { stadium_id, name, mobile, description, is_contact: 1 });
    known.add(mobile);
  }
  const added = known.size - before;
  return `成功导入${added}人${added < rows.length ? `，${rows.length - added}人已是会员` : ''}`;
}

/** Several members at once. */
export const memberImport: Routes = {
  'POST stadium-vip/batch-add-info': importMembers,
  'POST user-action/save': (call) => void listOf(call, 'contacts'),
  'POST stadium-enter-apply/upload-vip-excel': (call) => {
    venueOf(call);
    if (!/\.xlsx?$/.test(call.params.excel)) refuse('参数错误：excel');
  },
  'GET uploadpicmember/list': (call) => {
    const picurl = photoSets(call.world).get(venueOf(call).id);
    return { data: picurl ? [{ picurl }] : [] };
  },
  'POST uploadpicmember/add': (call) => {
    need(call.params, 'picurl');
    photoSets(call.world).set(venueOf(call).id, call.params.picurl);
  },
  'POST stadium/guide-stage': (call) => {
    if (!/^[123]$/.test(call.params.stage)) refuse('参数错误：stage');
    venueOf(call).detail.guide_stage = Number(call.params.stage);
  },
};
