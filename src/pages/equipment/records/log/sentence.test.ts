import type { EquipmentOptRecord } from '@/stores/equipment/types';
import { sentenceOf } from './sentence';

const names = {
  ground: (id: number) => (id === 1 ? '1号片场' : ''),
  light: (id: number) => (id === 9 ? '1号灯' : ''),
};

const record = {
  username: '王馆长',
  user_mobile: '',
  created_time: '',
  event_type: 1,
  e_type: 2,
  opt_type: 1,
};
const timer = {
  equipment_sub_id: 9,
  week_days: 127,
  open_time_clock: 8,
  open_time_min: 0,
  close_time_clock: 22,
  close_time_min: 0,
};
const gate = { name: '智能门' };

type Case = [sentence: string, more: Partial<EquipmentOptRecord>, extra?: object | string | null];

const equipment: Case[] = [
  ['门禁常开', { opt_desc: '门禁常开' }, '{}'],
  ['手动开启1号片场开闭场设备', { e_type: 1, ground_id: 1 }, { name: '开闭场设备' }],
  ['手动关掉1号片场', { e_type: 1, opt_type: 0, ground_id: 1 }, 'not JSON'],
  ['设备已移除', { e_type: 1, opt_type: 4, opt_desc: '设备已移除' }, gate],
  ['手动关掉入口路灯', { opt_type: 0 }, { name: '入口路灯' }],
  ['手动删除1号片场灯光', { opt_type: 4, ground_id: 1, opt_desc: '灯光' }, { name: '1号片场' }],
  ['手动开启门禁常开', { opt_reason: 'gate-keep-open', opt_desc: '门禁常开' }, { from: 8 }],
  ['常开10分钟', { opt_reason: 'gate-keep-open', opt_desc: '常开10分钟' }, gate],
  ['每天常开', { opt_reason: 'gate-keep-open-period', opt_desc: '每天常开' }, gate],
  ['删除常开', { opt_type: 0, opt_reason: 'delete-gate-keep-open-period', opt_desc: '删除常开' }, gate],
  ['语音广播', { e_type: 5, opt_desc: '语音广播' }, gate],
  ['停电', { event_type: 3, opt_desc: '停电' }, gate],
];

const timers: Case[] = [
  ['手动开启1号灯设置定时开灯', { opt_type: 1 }, timer],
  ['对1号灯设置定时开灯：每天 08：00 —— 22：00', { opt_type: 2 }, timer],
  ['对设置定时开灯：每天 08：00 —— 22：00', { opt_type: 2 }, { ...timer, equipment_sub_id: 8 }],
  ['对1号灯设置定时开灯： 08：00 —— 22：00', { opt_type: 2 }, { ...timer, week_days: 0 }],
  [
    '对1号灯设置定时开灯：周日 08：00 —— 22：00',
    { opt_type: 3 },
    { old: timer, new: { ...timer, week_days: 1 } },
  ],
  ['删除 1号灯设置定时：每天 08：00 —— 22：00', { opt_type: 4 }, timer],
];

const fallbacks: Case[] = [
  ['更新了定时', { event_type: 2, opt_type: 3, opt_desc: '更新了定时' }, timer],
  ['更新设备', { event_type: 2, opt_type: 3 }, timer],
  ['更新1号片场智能门', { opt_type: 3, ground_id: 1 }, gate],
  ['操作设备', { opt_type: 7 }, null],
];

test.each([
  ...equipment,
  ...timers.map(([sentence, more, extra]): Case => [sentence, { event_type: 2, ...more }, extra]),
  ...fallbacks,
])('describes an operation as "%s"', (sentence, more, extra) => {
  const text = typeof extra === 'string' ? extra : JSON.stringify(extra);
  expect(sentenceOf({ ...record, ...more, extra: text }, names)).toBe(sentence);
});
