import { dayjs, now } from 'kovan-util/clock';
import type { BroadcastRecord } from '../../../src/pages/equipment/records/broadcast/broadcast';
import type { ManageRecord } from '../../../src/pages/equipment/records/work/workRecords';
import { equipmentTypes } from '../../data/equipment';
import { pageOf, stamp } from '../../replies';
import { type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { venueOf, venueWithPermission } from '../venue';
import { logOperation, operationsOf } from './log';

const daysAgo = (days: number, time: string) => `${now().subtract(days, 'day').format('YYYY-MM-DD')} ${time}`;

/** Broadcasts at the AI venue, latest first. */
const broadcastsOf = perWorld((): (BroadcastRecord & { stadium_id: number })[] =>
  [
    '各位球友，本馆将于10分钟后闭馆，请带好随身物品，感谢您的光临！',
    '3号片场的球友，您的预订时间已到，请尽快离场。',
    '请停在门口的车主尽快挪车，谢谢配合。',
    '请爱护场地，不要穿带钉的鞋入场。',
  ].map((content, index) => ({
    stadium_id: 101,
    content,
    updated_time: daysAgo(index + 1, `${21 - index * 2}:50:26`),
  })),
);

type StoredRecord = ManageRecord & { stadium_id: number };

const staff = [
  { job_type: 1, member_name: '刘阿姨', mobile: '13910020001', avatar: '/2026/user/liu.jpg' },
  { job_type: 2, member_name: '周师傅', mobile: '13910020002', avatar: '' },
  { job_type: 3, member_name: '孙工', mobile: '13910020003', avatar: '/2026/user/sun.jpg' },
];

const work: Record<number, [description: string, picurl: string][]> = {
  1: [
    [
      '1至10号片场拖地，更衣室和卫生间已消毒，洗手液已补充。',
      '/2026/work/courts-1.jpg,/2026/work/hall-1.jpg',
    ],
    ['地面、休息区和垃圾桶已清理。', '/2026/work/courts-2.jpg'],
    ['', ''],
  ],
  2: [
    ['门窗、灯光、消防通道正常。7号片场球网松动，已收紧。', '/2026/work/courts-3.jpg,/2026/work/deleted.jpg'],
    ['一切正常。', ''],
  ],
  3: [['更换4号片场灯管两根，测试正常。后门路灯没有通电，等电工上门。', '/2026/work/courts-4.jpg']],
};

/** Two weeks of work at the AI venue: cleaned every day, inspected every other day, repaired once a week. */
const workRecordsOf = perWorld((world): StoredRecord[] =>
  Array.from({ length: 14 }, (_, index) => index + 1).flatMap((ago) =>
    staff
      .filter(({ job_type }) => ago % [1, 1, 2, 7][job_type] === 0)
      .map((member, index) => {
        const texts = work[member.job_type];
        const [description, picurl] = texts[ago % texts.length];
        const times = {
          manage_time: daysAgo(ago, `${8 + index * 3}:02:17`),
          end_time: daysAgo(ago, `${10 + index * 3}:35:00`),
        };
        return { id: world.nextId(), stadium_id: 101, ...member, ...times, description, picurl };
      }),
  ),
);

/** Kind of work by role id, for roles that do only one kind. */
const jobTypeByRole: Record<number, number> = { 29: 1, 31: 2, 30: 3 };

/** Routes for the records of equipment, broadcasts and the staff's work on site. */
export const equipmentRecords: Routes = {
  'GET equipment-opt-record/list': (call) => {
    const { id } = venueWithPermission(call, 'stadium-equip-logs');
    const { search_value = '' } = call.params;
    const type = Number(call.params.type) || 0;
    const rows = operationsOf(call.world).filter(
      (one) =>
        one.stadium_id === id &&
        (!type || one.type === type) &&
        (one.username.includes(search_value) || one.user_mobile.includes(search_value)),
    );
    return { data: pageOf(rows, call.params, 12) };
  },

  'GET custom-audio-play/list': (call) => {
    const { id } = venueWithPermission(call, 'stadium-ai-broadcast');
    return pageOf(
      broadcastsOf(call.world).filter(({ stadium_id }) => stadium_id === id),
      call.params,
      50,
    );
  },
  'POST local/play-custom-audio': (call) => {
    const { id } = venueWithPermission(call, 'stadium-ai-broadcast');
    requireFields(call.params, 'content');
    const { content } = call.params;
    if (content.length > 80) refuse('广播内容不能超过80个字');
    const broadcasts = broadcastsOf(call.world);
    const existingIndex = broadcasts.findIndex((one) => one.stadium_id === id && one.content === content);
    if (existingIndex >= 0) broadcasts.splice(existingIndex, 1);
    broadcasts.unshift({ stadium_id: id, content, updated_time: stamp() });
    const opt_desc = `语音广播：${content}`;
    logOperation(call, { type: equipmentTypes.broadcast, opt_type: 1, e_type: 5, opt_desc });
  },

  'GET stadium-manage-record/list': (call) => {
    const { id } = venueOf(call);
    const job = Number(call.params.job_type) || 0;
    const rows = workRecordsOf(call.world).filter(
      ({ stadium_id, job_type }) => stadium_id === id && (!job || job_type === job),
    );
    return pageOf(rows, call.params);
  },
  'GET stadium-manage-record/detail': (call) => {
    const record = workRecordsOf(call.world).find(({ id }) => id === Number(call.params.id));
    if (!record) return refuse('记录不存在', 404);
    venueOf({ ...call, params: record });
    return record;
  },
  'GET stadium-user/latest-gate-record': ({ user }) =>
    user.isSub ? null : { created_time: stamp(now().subtract(95, 'minute')) },
  'POST stadium-manage-record/add': (call) => {
    const { world, user, params } = call;
    requireFields(params, 'end_time', 'role_id');
    const { manage_time = '', end_time, description = '', picurl = '' } = params;
    const record = {
      id: world.nextId(),
      stadium_id: venueOf(call).id,
      job_type: jobTypeByRole[params.role_id] ?? 4,
      member_name: user.username,
      mobile: user.mobile,
      avatar: user.avatar ?? '',
      manage_time: manage_time ? stamp(dayjs(manage_time.replaceAll('.', '-'))) : '0000-00-00 00:00:00',
      end_time: stamp(dayjs(end_time)),
      description,
      picurl,
    };
    workRecordsOf(world).unshift(record);
    return { id: record.id };
  },
};
