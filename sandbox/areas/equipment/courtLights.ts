import { equipmentOf, equipmentTypes } from '../../data/equipment';
import { type Call, type Routes, refuse, replyWithDialog, requireFields } from '../../types';
import { playingOn } from '../orders/matching';
import { venueWithPermission } from '../venue';
import { lightOf } from '.';
import { logOperation } from './log';

/** Returns the court light with this id, or all court lights of the venue if the id is 0. */
function courtLightsOf(call: Call, id: unknown) {
  const venue = venueWithPermission(call, 'stadium-ai-lighting');
  if (Number(id)) return [lightOf(call, id)];
  if (!venue.is_enable_all_open) refuse('场馆不能统一开关片场灯');
  const { subs } = equipmentOf(call.world);
  return subs.filter(({ type, stadium_id }) => type === equipmentTypes.courtLight && stadium_id === venue.id);
}

/**
 * Returns a handler that switches court lights, and the devices that open their courts. It returns the
 * lights' ids.
 */
export const switchCourtLights = (status: 0 | 1) => (call: Call) => {
  const { mains } = equipmentOf(call.world);
  return courtLightsOf(call, call.params.id).map((light) => {
    const court = mains.find(({ stadium_ground_id }) => stadium_ground_id === light.ground_id);
    for (const one of [light, court]) if (one) one.status = status;
    const { type, name } = light;
    logOperation(call, { type, opt_type: status, extra: { name } });
    return light.id;
  });
};

const durations = ['30分钟', '60分钟', '120分钟'];

/**
 * The check before a court light is switched. It may reply with a dialog, which informs the manager or asks
 * something first.
 */
export const courtLights: Routes = {
  'GET stadium-equipment-sub/ground-op-check': (call) => {
    const { params, world } = call;
    requireFields(params, 'stadium_id', 'sub_id', 'op');
    const lights = courtLightsOf(call, params.sub_id);
    const isPlaying = lights.map(({ ground_id }) => playingOn(world, ground_id) !== undefined);
    const courtName = lights.length > 1 ? '部分片场' : lights[0]?.name.replace('灯', '');
    if (lights.length === 1 && lights[0].assist_status)
      replyWithDialog(0, '暂时不能操作', `${courtName}灯正在为场馆照明\\n请在它的定时设置里手动开关`);
    if (Number(params.op)) {
      if (isPlaying.includes(false))
        replyWithDialog(2, '', `${courtName}当前没有订单\\n请选择开灯时长`, { items: durations });
    } else if (isPlaying.includes(true))
      replyWithDialog(1, '确认关灯？', `${courtName}当前有订单\\n关灯会影响球友打球`, {
        confirm_text: '继续关灯',
      });
  },
};
