import { endText } from 'kovan-stadium/time';
import { dayjs, now } from 'kovan-util/clock';
import {
  BILL_TYPE,
  BUSINESS,
  FINACY,
  FINACY_PLATFORM_RECHARGE,
  FINACY_SETTLEMENT,
  FINACY_STADIUM_RECHARGE,
  MARKETING,
  MARKETING_AI_ONLINE_PICTRUE,
  SYS_TYPE,
  WORK_ORDER,
} from 'kovan-util/constants';
import { toYuan, toYuanWithFen } from 'kovan-util/money';
import { type OrderSeed, ordersOf } from '../../data/orders';
import { players } from '../../data/regulars';
import type { VenueSeed } from '../../data/venues';
import { stamp } from '../../replies';
import { part, type World } from '../../world';
import { suggestions } from '../feedback';
import { settlementsOf } from '../orders/settlements';

export interface Notice {
  list_type: number;
  msg_sub_type?: number;
  title: string;
  content: string;
  created_time: string;
  extra?: object;
  click?: { params: object };
}

const daysAgo = (days: number, clock: string) => now().subtract(days, 'day').format(`YYYY-MM-DD ${clock}:00`);

function ofOrder(order: OrderSeed, index: number): Notice {
  const { id, username, user_mobile, channel_name, channel_code, paid_time, created_time } = order;
  const [from, to] = [dayjs(order.valid_time_start), dayjs(order.valid_time_end)];
  const date_desc = `${from.format('MM月DD日 HH:mm')}-${endText(to)}（${to.diff(from, 'hour', true)}h）`;
  const [ground_name, cost] = [order.ground_names.join('、'), toYuan(order.cost)];
  const opening = order.bill_status === 3 ? '取消订单！' : '订场订单！';
  const known = { bill_id: id, user_mobile, ground_name, channel_code, paid_time };
  return {
    list_type: BILL_TYPE,
    title: '订单消息',
    content: `${opening}${username}预订了${date_desc}，${channel_name}${cost}元。`,
    created_time,
    // Some tell the order in their text only.
    extra: index % 4 === 3 ? known : { ...known, username, date_desc, channel_name, cost },
  };
}

function ofRecharge(player: number, fee: number, gift: number, created_time: string): Notice {
  const { vip_name, mobile } = players[player]!;
  return {
    list_type: FINACY,
    msg_sub_type: FINACY_STADIUM_RECHARGE,
    title: '会员卡充值',
    content: `${vip_name}充值了${toYuan(fee)}元`,
    created_time,
    extra: {
      time: dayjs(created_time).format('YYYY.MM.DD HH:mm'),
      recharge_desc: gift ? `充${toYuan(fee)}送${toYuan(gift)}` : '',
      fee,
      vip_name,
      vip_mobile: mobile,
      stadium_balance: fee + gift + 8000,
    },
  };
}

const ofReport = (venue: VenueSeed, code: string, title: string, created_time: string): Notice => ({
  list_type: SYS_TYPE,
  title,
  content: '上周共有86单订场，收入9420元，新增球友17人。',
  created_time,
  click: { params: { code, stadium_id: venue.id, date: created_time.slice(0, 10) } },
});

const ofRobots = (venue: VenueSeed): Notice[] => [
  ofReport(venue, 'report_ai', 'AI营业周报', daysAgo(2, '09:05')),
  {
    list_type: SYS_TYPE,
    title: '智能门警报',
    content: '智能门超过3分钟未能自动关闭，请及时查看。',
    created_time: daysAgo(1, '22:41'),
    extra: { business_type: 'ai_gate' },
    click: { params: { code: 'ai_gate' } },
  },
  {
    list_type: MARKETING,
    msg_sub_type: MARKETING_AI_ONLINE_PICTRUE,
    title: '上线倒计时',
    content: '距离AI智能营业上线还有3天，把好消息分享给球友吧！',
    created_time: daysAgo(40, '10:00'),
    extra: { url: '/countdown/3.png', rest_days: 3 },
  },
];

const ofVenue = (world: World, venue: VenueSeed): Notice[] => [
  ...ordersOf(world)
    .filter((one) => one.stadium_id === venue.id && one.deal_by === 1 && one.created_time <= stamp())
    .filter((_, index) => index % 5 === 0)
    .slice(0, 24)
    .map(ofOrder),
  ...settlementsOf(world)
    .filter(({ stadium_id }) => stadium_id === venue.id)
    .map(({ id, earning, created_time }) => ({
      list_type: FINACY,
      msg_sub_type: FINACY_SETTLEMENT,
      title: '结算转出',
      content: `已转出${toYuanWithFen(earning)}元，请留意到账`,
      created_time,
      extra: { settlement_record_id: id, earning },
    })),
  ...suggestions(world).map(({ id, username, content, created_time }) => ({
    list_type: WORK_ORDER,
    title: `${username}的反馈`,
    content,
    created_time,
    extra: { subject_id: id },
  })),
  ofRecharge(0, 100000, 10000, daysAgo(1, '19:12')),
  ofRecharge(2, 30000, 0, daysAgo(4, '20:36')),
  {
    list_type: FINACY,
    msg_sub_type: FINACY_PLATFORM_RECHARGE,
    title: '充值成功',
    content: '您的Kovan余额已充值200元。',
    created_time: daysAgo(9, '15:20'),
  },
  ofReport(venue, 'report', '场馆经营周报', daysAgo(2, '09:00')),
  {
    list_type: SYS_TYPE,
    title: '系统维护通知：本周日凌晨暂停线上订场两小时',
    content: '平台将于周日02:00-04:00进行系统维护，期间球友无法下单，已有订单不受影响。',
    created_time: daysAgo(5, '18:00'),
  },
  {
    list_type: BUSINESS,
    title: '资料审核',
    content: '您提交的场馆资料已通过审核，球友现在可以看到最新的营业信息。',
    created_time: daysAgo(12, '11:30'),
  },
  ...(venue.online_status >= 8 ? ofRobots(venue) : []),
];

/** The notices of all venues, the newest first. Nobody has read the AI venue's newest of three kinds. */
export const noticesOf = part((world) =>
  world.venues.flatMap((venue) => {
    const unread = new Set(venue.online_status >= 8 ? [SYS_TYPE, WORK_ORDER, BILL_TYPE] : []);
    return ofVenue(world, venue)
      .sort((one, other) => other.created_time.localeCompare(one.created_time))
      .map((notice) => ({
        ...notice,
        id: world.nextId(),
        stadium_id: venue.id,
        isUnread: unread.delete(notice.list_type),
      }));
  }),
);

/** A message was pushed, and waits in its category. It tells what the last one of its kind told. */
export function addNotice(world: World, venue: number, kind: number, subKind: number, title: string) {
  const notices = noticesOf(world);
  const last = notices.find(
    (one) => one.stadium_id === venue && one.list_type === kind && (one.msg_sub_type ?? subKind) === subKind,
  );
  if (!last) return;
  const told = kind === SYS_TYPE ? { list_type: kind, title, content: `您有一条新的${title}。` } : last;
  notices.unshift({ ...told, id: world.nextId(), stadium_id: venue, created_time: stamp(), isUnread: true });
}
