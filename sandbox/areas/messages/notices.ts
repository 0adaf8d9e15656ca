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
import { toYuanWithFen } from 'kovan-util/money';
import { type SaleSeed, salesOf, sortNewestFirst } from '../../data/ledger';
import { memberName, membersOf } from '../../data/members';
import { isPaidOnline, type OrderSeed, ordersOf } from '../../data/orders';
import type { VenueSeed } from '../../data/venues';
import { type WalletTrade, walletTrades } from '../../data/wallet';
import { stamp } from '../../replies';
import { perWorld, type World } from '../../world';
import { playerFeedback } from '../feedback';
import { type SettlementSeed, settlementsOf } from '../orders/settlements';
import { weekBefore } from './week';

export interface Notice {
  id: number;
  list_type: number;
  msg_sub_type?: number;
  title: string;
  content: string;
  created_time: string;
  extra?: object;
  click?: { params: object };
}

const daysAgo = (days: number, clock: string) => now().subtract(days, 'day').format(`YYYY-MM-DD ${clock}:00`);

function orderNotice(order: OrderSeed): Notice {
  const { id, username, user_mobile, channel_name, channel_code, paid_time, created_time } = order;
  const [from, to] = [dayjs(order.valid_time_start), dayjs(order.valid_time_end)];
  const date_desc = `${from.format('MM月DD日 HH:mm')}-${endText(to)}（${to.diff(from, 'hour', true)}h）`;
  const [ground_name, cost] = [order.ground_names.join('、'), toYuanWithFen(order.cost)];
  const prefix = order.bill_status === 3 ? '取消订单！' : '订场订单！';
  const commonDetails = { bill_id: id, user_mobile, ground_name, channel_code, paid_time };
  return {
    id,
    list_type: BILL_TYPE,
    title: '订单消息',
    content: `${prefix}${username}预订了${date_desc}，${channel_name}${cost}元。`,
    created_time,
    // Leave the player's name, the time and the price out of the `extra` of every fourth notice: some notices
    // have them only in their text.
    extra: id % 4 === 3 ? commonDetails : { ...commonDetails, username, date_desc, channel_name, cost },
  };
}

function saleNotice(world: World, sale: SaleSeed): Notice {
  const { id, fee, recharge_present: gift, balance, created_time } = sale;
  const member = membersOf(world).find(
    (one) => one.stadium_id === sale.stadium_id && one.user_id === sale.user_id,
  );
  const vip_name = memberName(member);
  return {
    id,
    list_type: FINACY,
    msg_sub_type: FINACY_STADIUM_RECHARGE,
    title: '会员卡充值',
    content: `${vip_name}充值了${toYuanWithFen(fee)}元`,
    created_time,
    extra: {
      time: dayjs(created_time).format('YYYY.MM.DD HH:mm'),
      recharge_desc: gift ? `充${fee / 100}送${gift / 100}` : '',
      fee,
      vip_name,
      vip_mobile: member?.mobile,
      stadium_balance: balance,
    },
  };
}

const settlementNotice = ({ id, earning, created_time }: SettlementSeed): Notice => ({
  id,
  list_type: FINACY,
  msg_sub_type: FINACY_SETTLEMENT,
  title: '结算转出',
  content: `已转出${toYuanWithFen(earning)}元，请留意到账`,
  created_time,
  extra: { settlement_record_id: id, earning },
});

const walletNotice = ({ id, fee, created_time }: WalletTrade): Notice => ({
  id,
  list_type: FINACY,
  msg_sub_type: FINACY_PLATFORM_RECHARGE,
  title: '充值成功',
  content: `您的Kovan余额已充值${fee / 100}元。`,
  created_time,
});

function reportNotice(
  world: World,
  venue: VenueSeed,
  code: string,
  title: string,
  created_time: string,
): UnsavedNotice {
  const { count, fen, newcomers } = weekBefore(world, venue.id, created_time);
  return {
    list_type: SYS_TYPE,
    title,
    content: `上周共有${count}单订场，收入${toYuanWithFen(fen)}元，新增球友${newcomers}人。`,
    created_time,
    click: { params: { code, stadium_id: venue.id, date: created_time.slice(0, 10) } },
  };
}

type UnsavedNotice = Omit<Notice, 'id'>;

const aiVenueNotices = (world: World, venue: VenueSeed): UnsavedNotice[] => [
  reportNotice(world, venue, 'report_ai', 'AI营业周报', daysAgo(2, '09:05')),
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

const platformNotices = (world: World, venue: VenueSeed): UnsavedNotice[] => [
  reportNotice(world, venue, 'report', '场馆经营周报', daysAgo(2, '09:00')),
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
  ...(venue.online_status >= 8 ? aiVenueNotices(world, venue) : []),
];

/** Notices that the platform has written, and those that were pushed since. */
const storedNotices = perWorld((world) =>
  world.venues.flatMap((venue) =>
    platformNotices(world, venue).map((notice) => ({ ...notice, id: world.nextId(), stadium_id: venue.id })),
  ),
);

/**
 * Returns a venue's notices, newest first. Those about orders, sales and transfers are made from the current
 * data.
 */
export function noticesOf(world: World, venue: VenueSeed): Notice[] {
  const isOwn = ({ stadium_id }: { stadium_id: number }) => stadium_id === venue.id;
  return sortNewestFirst([
    ...storedNotices(world).filter(isOwn),
    ...ordersOf(world)
      .filter((one) => isOwn(one) && one.deal_by === 1 && one.id % 5 === 0 && one.created_time <= stamp())
      .slice(0, 24)
      .map(orderNotice),
    ...settlementsOf(world).filter(isOwn).map(settlementNotice),
    ...salesOf(world)
      .filter((sale) => isOwn(sale) && isPaidOnline(sale))
      .slice(0, 6)
      .map((sale) => saleNotice(world, sale)),
    ...walletTrades(world)
      .filter(({ user_id, title }) => user_id === venue.staff[0]?.user && title === '余额充值')
      .map(walletNotice),
    ...playerFeedback(world).map(({ id, username, content, created_time }) => ({
      id: venue.id * 100_000 + id,
      list_type: WORK_ORDER,
      title: `${username}的反馈`,
      content,
      created_time,
      extra: { subject_id: id },
    })),
  ]);
}

/**
 * Ids of the notices that have been read. At first, these are all except an AI venue's newest system message,
 * player feedback and order message.
 */
export const readNotices = perWorld(
  (world) =>
    new Set(
      world.venues.flatMap((venue) => {
        const unread = new Set(venue.online_status >= 8 ? [SYS_TYPE, WORK_ORDER, BILL_TYPE] : []);
        return noticesOf(world, venue).flatMap(({ id, list_type }) => (unread.delete(list_type) ? [] : id));
      }),
    ),
);

/** Returns a notice about the record that a message names. */
function about(world: World, { bill_id, settlement_record_id, id }: Record<string, unknown>) {
  const findById = <Row extends { id: number }>(rows: Row[], wantedId: unknown) =>
    rows.find((row) => row.id === wantedId);
  const order = findById(ordersOf(world), bill_id);
  const settlement = findById(settlementsOf(world), settlement_record_id);
  const sale = findById(salesOf(world), id);
  return order
    ? orderNotice(order)
    : settlement
      ? settlementNotice(settlement)
      : sale && saleNotice(world, sale);
}

/**
 * Adds the notice of a pushed message. If the message names no existing record, system and order messages get
 * a general text, and all others repeat the latest notice of their kind.
 */
export function addNotice(
  world: World,
  venue: VenueSeed,
  kind: number,
  subKind: number,
  title: string,
  extra: object = {},
) {
  readNotices(world);
  const plain = { list_type: kind, title, content: `您有一条新的${title}。` };
  const last = noticesOf(world, venue).find(
    (one) => one.list_type === kind && (one.msg_sub_type ?? subKind) === subKind,
  );
  const fallback = kind === SYS_TYPE || 'bill_id' in extra ? plain : last;
  const notice = about(world, extra as Record<string, unknown>) ?? fallback;
  if (notice)
    storedNotices(world).unshift({
      ...notice,
      id: world.nextId(),
      stadium_id: venue.id,
      created_time: stamp(),
    });
}
