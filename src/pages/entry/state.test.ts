import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox } from '../../../sandbox/testing';
import {
  applicationStateOf,
  load,
  mainButtonText,
  markMissedOrdersSeen,
  orderBubbleText,
  stepsOf,
  venueMissingForReview,
  venueOf,
} from './state';

assembleStores();
const sandbox = useSandbox();
const { applyController: apply, stadium } = rootStore;

const documents = { is_fill_qualification: 1, detail: { sign_video: 'sign.mp4' } };

test.each<[string, VenueRecord | undefined, string, string | undefined]>([
  ['a manager without a venue', undefined, '创建场馆', undefined],
  ['an unfinished venue', { status: 0 }, '创建场馆', undefined],
  ['a venue without an application', { status: 2 }, '申请「安装AI机器人」', undefined],
  [
    'an application under review',
    { apply_status: 1, ...documents },
    '查看审核进度',
    '审核中，请注意查收短信通知',
  ],
  [
    'an application without documents',
    { apply_status: 1 },
    '查看审核进度',
    '请补充经营资质，以便平台及时审核',
  ],
  [
    'a signing video that was discarded with the old licence',
    { apply_status: 1, is_fill_qualification: 1, detail: { sign_video: '' } },
    '查看审核进度',
    '请重新录制签约视频，以便平台及时审核',
  ],
  [
    'a venue that needs its own broadband',
    { apply_status: 1, apply_stage: 2 },
    '查看审核进度',
    expect.stringContaining('独立带宽'),
  ],
  [
    'engineers on their way',
    { apply_status: 1, apply_stage: 3 },
    '查看审核进度',
    expect.stringMatching(/^工程师/),
  ],
  ['a rejected application', { apply_status: 3 }, '修改安装申请', '请根据提示修改资料～'],
  ['an approved application', { apply_status: 2 }, '进入首页', '您的场馆已正式入驻'],
])('the home screen shows the next step for %s', (_, venue, next, hint) => {
  expect([mainButtonText(venue), venue && applicationStateOf(venue)?.hint]).toEqual([next, hint]);
});

test.each([
  [{ new_bill_count: 1, his_bill_count: 2 }, '您有1个新订单'],
  [{ new_bill_count: 0, his_bill_count: 2 }, '您错过2个订单'],
  [{}, undefined],
])('the order bubble for %j shows %s', (venue, tip) => {
  expect(orderBubbleText(venue)).toBe(tip);
});

test('missed orders that were seen are not announced again, but other ones are', () => {
  const tipOf = (his_bill_count: number) => {
    const venue = { id: 9, his_bill_count };
    stadium.setList([venue]);
    return orderBubbleText(venue);
  };
  tipOf(2);
  markMissedOrdersSeen(venueOf(9));
  expect([2, 3, 2, 0, 2].map(tipOf)).toEqual([
    undefined,
    '您错过3个订单',
    undefined,
    undefined,
    '您错过2个订单',
  ]);
  markMissedOrdersSeen(venueOf(9));
  stadium.resetUser();
  expect(tipOf(2)).toBe('您错过2个订单');
});

test('a rejected application shows its reasons, even if another venue is the current one', async () => {
  signInAs(sandbox(), 7);
  sandbox().world.venue(102)!.staff.push({ user: 7, role_id: 2, role_name: '馆长' });
  await stadium.fetchList(false);
  stadium.setInfo({ id: 102, apply_status: 2 });
  await load(true, venueOf(107));
  expect(stepsOf(venueOf(107)!).map(({ isDone, marks }) => [isDone, marks])).toEqual([
    [true, []],
    [true, []],
    [true, ['营业执照已过期，请重新上传']],
    [true, ['视频声音太小，请重新录制']],
  ]);
  expect([stepsOf(venueOf(102)!), stadium.info.id]).toEqual([[], 102]);
});

test('documents that only the loaded application has do not count as missing, but a missing video does', async () => {
  signInAs(sandbox(), 7);
  const venue = sandbox().world.venue(107)!;
  venue.apply_status = 1;
  venue.detail.sign_video = '';
  const listed = { id: 107, is_fill_qualification: 0 };
  expect(venueMissingForReview(listed)?.hint).toBe('请补充经营资质，以便平台及时审核');
  await apply.getStadiumInfo({ stadium_id: 107 });
  expect(venueMissingForReview(listed)?.hint).toBe('请重新录制签约视频，以便平台及时审核');
});

test('a covered screen loads nothing, and a replaced request does not count as a failure', async () => {
  signInAs(sandbox(), 7);
  await stadium.fetchList(false);
  const venue = venueOf();
  await load(false, venue);
  expect(sandbox().sent('stadium-enter-manage/info')).toEqual([]);
  const first = load(true, venue);
  apply.getStadiumInfo({ stadium_id: 107 });
  await expect(first).resolves.toBeDefined();
  sandbox().reply('stadium-enter-manage/info', { code: 500, message: '服务器忙' });
  await expect(load(true, venue)).rejects.toThrow('服务器忙');
  await settled();
});
