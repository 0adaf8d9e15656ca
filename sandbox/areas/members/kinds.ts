import type { CardKind } from '../../../src/stores/members/cardKind';
import type { VipCardSetting } from '../../../src/stores/members/vipSettingService';
import { stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { venueOf } from '../venue';

const kind = (valid_sn: number, card_type: number, card_name: string, more: Partial<CardKind>) => ({
  valid_sn,
  card_type,
  card_name,
  status: 'on',
  sale_count: 0,
  created_time: '2025-03-01 10:00:00',
  face_value: 0,
  valid_month: 12,
  discount: 100,
  discount_mode: 0,
  discount_desc: [],
  disable_time: [],
  limit_order: 1,
  limit_mode: 0,
  limit_type: 0,
  valid_holiday: 1,
  allow_other: 0,
  allow_other_desc: '',
  is_auto_disable: 0,
  is_recharge: 0,
  ...more,
});

/**
 * Returns samples of all five card types. Some are on sale, some off sale, and one was never offered; some
 * have been sold.
 */
const sampleKinds = () => [
  kind(1, 1, '储值卡', { face_value: 50000, sale_price: 45000, is_recharge: 1, sale_count: 4 }),
  kind(2, 1, '体验卡', { face_value: 10000, sale_price: 9990, valid_month: 0 }),
  kind(3, 2, '八折卡', { sale_price: 9990, discount: 80, status: 'off', sale_count: 1 }),
  kind(4, 3, '金卡', {
    face_value: 200000,
    sale_price: 200000,
    discount: 85,
    sale_count: 1,
    allow_other: 1,
    allow_other_desc: '球拍、饮料',
  }),
  kind(5, 4, '白天月卡', {
    sale_price: 60000,
    discount: 0,
    valid_month: 1,
    status: 'off',
    disable_time: [{ weeks: [6, 0], time_start: '18:00', time_end: '22:00', status: 1 }],
  }),
  kind(6, 5, '优惠卡', {
    face_value: 55000,
    sale_price: 50000,
    status: 'unpublished',
    discount_desc: [
      { mode: 0, org_price: 6000, new_price: 4990, ischange: true },
      { mode: 0, org_price: 8000, new_price: 0 },
      { mode: 1, org_price: 2000, new_price: 1500, ischange: true },
    ],
  }),
];

const setting = (stadium_id: number, rules: object[] = []): VipCardSetting => ({
  id: 700 + stadium_id,
  stadium_id,
  status: rules.length ? 1 : 0,
  valid_time_status: 0,
  valid_time_start: '',
  valid_time_end: '',
  recharge_rules: JSON.stringify(rules),
});

const settings = perWorld(
  (): Record<number, VipCardSetting> => ({
    101: setting(101, sampleKinds()),
  }),
);

function settingOf(call: Call) {
  const { id } = venueOf(call);
  const all = settings(call.world);
  all[id] ??= setting(id);
  return all[id];
}

const hasFaceValue = (card_type: number) => [1, 3, 5].includes(card_type);

const kindsOf = (call: Call): CardKind[] => JSON.parse(settingOf(call).recharge_rules ?? '[]');

function saveKinds(call: Call, kinds: object[]) {
  settingOf(call).recharge_rules = JSON.stringify(kinds);
}

/**
 * Returns a handler that replaces the kind of card named in the request with the result of `change`. An empty
 * list deletes it.
 */
const changeKind = (change: (kind: CardKind, call: Call) => object[]) => (call: Call) => {
  const kinds = kindsOf(call);
  const old =
    kinds.find(({ valid_sn }) => valid_sn === Number(call.params.valid_sn)) ?? refuse('会员卡不存在');
  saveKinds(
    call,
    kinds.flatMap((other) => (other === old ? change(old, call) : [other])),
  );
};

const numberFields =
  `card_type face_value sale_price valid_month discount_mode limit_order limit_mode limit_type
  valid_holiday allow_other is_auto_disable is_recharge`.split(/\s+/);

function parseKind({ params }: Call) {
  const type = Number(params.card_type);
  requireFields(params, 'card_name', 'sale_price', 'valid_month', 'discount_desc', 'disable_time');
  if (!(type >= 1 && type <= 5)) refuse('参数错误：会员卡类型不正确');
  if (hasFaceValue(type)) requireFields(params, 'face_value');
  if (type !== 5) requireFields(params, 'discount');
  for (const name of numberFields) if (!/^\d*$/.test(params[name] ?? '')) refuse(`参数错误：${name}`);
  const discount_desc: { new_price: unknown }[] = JSON.parse(params.discount_desc);
  const disable_time: { weeks: number[] }[] = JSON.parse(params.disable_time);
  if (!discount_desc.every(({ new_price }) => Number.isInteger(new_price))) refuse('参数错误：会员价不正确');
  if (disable_time.some(({ weeks }) => weeks.some((day) => day > 6))) refuse('参数错误：星期不正确');
  return {
    ...Object.fromEntries(numberFields.map((name) => [name, Number(params[name] ?? 0)])),
    card_name: params.card_name,
    allow_other_desc: params.allow_other_desc ?? '',
    discount: Number(params.discount || 100),
    discount_desc,
    disable_time,
  };
}

/** Returns each price of the venue once: first the prices per hour, then those per person. */
function priceRows(call: Call) {
  const { id } = venueOf(call);
  const prices = call.world.prices.filter(({ stadium_id }) => stadium_id === id);
  return [0, 1].flatMap((mode) =>
    [...new Set(prices.filter(({ price_type }) => price_type === mode).map(({ price }) => price))]
      .sort((one, other) => one - other)
      .map((org_price) => ({ mode, org_price, new_price: 0 })),
  );
}

/** Routes for the kinds of membership card that a venue sells. */
export const cardKinds: Routes = {
  'GET stadium-vip-setting/info': settingOf,
  'POST stadium-vip-setting/save': (call) => {
    requireFields(call.params, 'status', 'recharge_rules');
    const { status, recharge_rules } = call.params;
    const least = Number(status) ? 1 : Number.NEGATIVE_INFINITY;
    for (const { card_type = 1, face_value, sale_price } of JSON.parse(recharge_rules)) {
      const amounts = hasFaceValue(card_type) ? [face_value, sale_price] : [sale_price];
      if (!amounts.every((fen) => Number.isInteger(fen) && fen >= least)) refuse('参数错误：金额不正确');
    }
    Object.assign(settingOf(call), { status: Number(status), recharge_rules });
  },
  'POST stadium-vip-setting/change-status': (call) => {
    requireFields(call.params, 'status');
    settingOf(call).status = Number(call.params.status);
  },
  'GET stadium-vip-setting/setting': priceRows,
  'GET stadium-vip-setting/holiday': () => '<p>法定节假日以国务院公布的安排为准。</p>',
  'POST stadium-vip-setting/add': (call) => {
    const kinds = kindsOf(call);
    const valid_sn = Math.max(0, ...kinds.map((other) => other.valid_sn)) + 1;
    saveKinds(call, [
      ...kinds,
      { ...parseKind(call), valid_sn, status: 'unpublished', sale_count: 0, created_time: stamp() },
    ]);
    return valid_sn;
  },
  'POST stadium-vip-setting/edit': changeKind((old, call) =>
    old.sale_count ? refuse('该卡已售卖过，不能修改') : [{ ...old, ...parseKind(call) }],
  ),
  'POST stadium-vip-setting/on': changeKind((old) => [{ ...old, status: 'on' }]),
  'POST stadium-vip-setting/off': changeKind((old) => [{ ...old, status: 'off' }]),
  'POST stadium-vip-setting/delete': changeKind(({ status }) =>
    status === 'on' ? refuse('请先停止销售') : [],
  ),
};
