import type { VipCardSetting } from '../../../src/stores/members/vipSettingService';
import { type Call, need, type Routes, refuse } from '../../types';
import { part } from '../../world';
import { venueOf } from '../venue';

const rule = (valid_sn: number, face_value: number, sale_price: number, valid_month: number) => ({
  ...{ valid_sn, face_value, sale_price, valid_month },
  discount: 100,
  status: 'on',
  disable_time: [],
  discount_mode: 0,
  discount_desc: [],
});

const setting = (stadium_id: number, rules: object[] = []): VipCardSetting => ({
  id: 700 + stadium_id,
  stadium_id,
  status: rules.length ? 1 : 0,
  valid_time_status: 0,
  valid_time_start: '',
  valid_time_end: '',
  recharge_rules: JSON.stringify(rules),
});

const settings = part(
  (): Record<number, VipCardSetting> => ({
    101: setting(101, [rule(1, 50000, 45000, 12), rule(2, 10000, 9990, 0)]),
  }),
);

function settingOf(call: Call) {
  const { id } = venueOf(call);
  const all = settings(call.world);
  all[id] ??= setting(id);
  return all[id];
}

/** Which membership cards a venue sells. */
export const cardKinds: Routes = {
  'GET stadium-vip-setting/info': settingOf,
  'POST stadium-vip-setting/save': (call) => {
    need(call.params, 'status', 'recharge_rules');
    const { status, recharge_rules } = call.params;
    const least = Number(status) ? 1 : Number.NEGATIVE_INFINITY;
    for (const { face_value, sale_price } of JSON.parse(recharge_rules))
      if (![face_value, sale_price].every((fen) => Number.isInteger(fen) && fen >= least))
        refuse('参数错误：金额不正确');
    Object.assign(settingOf(call), { status: Number(status), recharge_rules });
  },
};
