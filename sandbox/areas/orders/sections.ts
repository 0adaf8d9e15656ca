import { endText } from 'kovan-stadium/time';
import { dayjs } from 'kovan-util/clock';
import { formatWeek } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import type { SaleSeed, TradeSeed } from '../../data/ledger';
import { memberCards, membersOf } from '../../data/members';
import { channels, type OrderSeed, priceOf } from '../../data/orders';
import type { World } from '../../world';
import { maskMobile, remarkOf } from '../players';
import { isOpen, isTooEarly, stageOf, tradeNumberOf } from './matching';

const yuan = (fen: number) => `¥${toYuanWithFen(fen)}`;

const section = (kind: string, items: unknown[] = [], more?: object) => ({
  class: kind,
  items: items.filter(Boolean),
  ...more,
});

const text = (name: string, value: string) => ({ name, value });

const divider = { name: '-', name_css: { marginBottom: 0 } };

const amount = (name: string, value: string, more?: object) => ({
  name,
  name_css: { size: 32, color: '#666666' },
  value,
  value_css: { size: 32, color: '#1E1E1E', dock: 'right' },
  ...more,
});

const total = (fen: number, more?: object) =>
  amount('实收金额', yuan(fen), {
    name_css: { size: 32, bold: true },
    value_css: { size: 52, dock: 'right' },
    ...more,
  });

const unpaidLabel = {
  value_desc: '未收款',
  value_desc_css: { size: 26, height: 44, color: '#C8300F', bgColor: '#FDEBE6', marginRight: 10 },
};

function customerSection(
  world: World,
  { stadium_id, user_id }: OrderSeed | SaleSeed | TradeSeed,
  name = '',
  mobile = '',
) {
  const member = membersOf(world).find((one) => one.stadium_id === stadium_id && one.user_id === user_id);
  const number = member?.mobile ?? mobile;
  return section('user', [
    {
      name:
        member?.name ||
        member?.user_name ||
        remarkOf(world, stadium_id, user_id) ||
        name ||
        `用户${number.slice(-4)}`,
      value: member ? '会员' : '',
      desc: maskMobile(number),
      click: { key: 'user', param: { id: member?.id ?? user_id, is_vip: member ? 1 : 0, user_id } },
    },
  ]);
}

const payment = (channel_code: string, time: string) =>
  section('pay', [
    text('支付方式', channels[channel_code] ?? ''),
    text('支付状态', '已付款'),
    text('支付时间', time),
  ]);

function cardUsage(world: World, order: OrderSeed, amountSaved: number) {
  const card = memberCards(world).find(({ id }) => id === order.card_id);
  const { card_code, recharge_rule_info, balance = 0, status = 0 } = card ?? ({} as Record<string, unknown>);
  const discount = amountSaved > 0 && { discount_name: '会员卡优惠', discount_cost: amountSaved };
  return {
    card_code,
    recharge_rule_info,
    balance,
    status,
    total_cost: order.cost + amountSaved,
    cost: order.cost,
    ...discount,
  };
}

function costSection(world: World, order: OrderSeed) {
  const rows = order.rows.map((row) => ({ ...row, discount_price: -1, limit_count: 1 }));
  const amountSaved = Math.max(0, priceOf(rows) - order.cost);
  const isPaidByCard = order.channel_code === 'stadium_balance';
  const usage = isPaidByCard && { key: 'vip-card', param: { data: [cardUsage(world, order, amountSaved)] } };
  const lines = [
    amount('场地费用', yuan(order.cost + amountSaved), { click: { key: 'list', param: { data: rows } } }),
    amountSaved > 0 && amount(isPaidByCard ? '会员卡优惠' : '场馆优惠', `@;-${yuan(amountSaved)}-#E94621`),
    usage && amount('会员卡支付', yuan(order.cost), { click: usage }),
    total(order.cost, order.bill_status === 3 ? { name: '订单金额' } : order.paid_time ? {} : unpaidLabel),
  ];
  return section(
    'stadium_cost',
    lines.filter(Boolean).flatMap((line, index) => (index ? [divider, line] : [line])),
  );
}

const stageNames = { 1: '未开始', 2: '进行中', 3: '已取消', 4: '已结束' };
const kindNames: Record<number, string> = {
  ...Object.fromEntries([11, 12, 13, 14, 16].map((kind) => [kind, '闲时订单'])),
  2: '增时订单',
  3: '活动订单',
  4: '手动订单',
  5: '闲时订单',
  7: '俱乐部订单',
  10: '包场订单',
  17: '溢价订单',
};

function buttons(world: World, order: OrderSeed, hasEquipment: boolean) {
  const stage = stageOf(order);
  const opened = isOpen(world, order);
  const button = (key: string, title: string, disable = false) => ({
    click: { key, title, disable, param: { id: order.id } },
  });
  return section('ops', [
    stage !== 3 && !order.paid_time && button('offline', '变更状态'),
    hasEquipment && stage <= 2 && !isTooEarly(order) && button('close', '关场', !opened),
    hasEquipment && stage <= 2 && button('start', '开场', opened || isTooEarly(order)),
  ]);
}

export function orderSections(world: World, order: OrderSeed) {
  const venue = world.venue(order.stadium_id)!;
  const stage = stageOf(order);
  const [from, to] = [dayjs(order.valid_time_start), dayjs(order.valid_time_end)];
  const timeText = `${from.format('M月D日')} ${formatWeek(from)} ${from.format('HH:mm')}-${endText(to)}`;
  const isCancelled = stage === 3;
  const isCredited = order.money > 0 && !isCancelled;
  const kind = { name: '订场', value: kindNames[order.settle_type] ?? '普通订单' };
  const reminder = { name: 'announce', value: '这笔订单还未收款，收款后请点“变更状态”。' };
  const number = { value_can_copy: '1', value_css: { size: 28, color: '#1E1E1E', dock: 'right' } };
  return [
    section('title', [{ value: order.block_id ? '包场详情' : '订单详情' }]),
    section('status', [], {
      status: { name: stage === 1 && order.status === 0 ? '待接单' : stageNames[stage] },
      bill: kind,
    }),
    section('bill', [text('订单编号', order.bill_code), text('下单时间：', order.created_time)], {
      extra: order.tag,
    }),
    customerSection(world, order, order.username, order.user_mobile),
    section('stadium', [
      { name: timeText, name_css: { size: 36, bold: true } },
      {
        ...text(order.ground_names.join('、'), venue.name),
        name_css: { size: 32 },
        value_css: { size: 32, color: '#666666' },
      },
    ]),
    costSection(world, order),
    !order.paid_time && !isCancelled && section('announce', [reminder], { extra: '#FFF3CC' }),
    order.paid_time && payment(order.channel_code, order.paid_time),
    isCredited &&
      section('settle', [
        text('订单金额', yuan(order.cost)),
        text('平台服务费', `-${yuan(order.cost - order.settle)}`),
        { name: '-' },
        { ...text('可入账金额', yuan(order.settle)), value_css: { size: 32, bold: true } },
      ]),
    isCredited &&
      order.channel_code === 'wechat_app' &&
      section('custom', [
        { ...text('交易单号', tradeNumberOf(order)), ...number, name_css: { color: '#666666' } },
      ]),
    order.block_id && section('tobill', [text('所属包场', ''), text('包场编号：', order.block_id)]),
    isCancelled &&
      section('reject', [
        text(
          '取消原因',
          order.cancel_reason ?? (order.wechat_bill_remark?.text === '已拒绝' ? '场馆拒绝接单' : '球友取消'),
        ),
        order.paid_time && text('退款金额', yuan(order.cost)),
      ]),
    buttons(world, order, Boolean(venue.is_has_updown)),
  ].filter(Boolean);
}

export function saleSections(world: World, sale: SaleSeed) {
  const card = memberCards(world).find(({ id }) => id === sale.card_id);
  const { fee, recharge_present } = sale;
  return [
    section('title', [{ value: '会员卡订单详情' }]),
    section('status', [], { status: { name: '已完成' }, bill: { value: '会员卡销售' } }),
    section('bill', [text('订单编号', sale.trade_no)]),
    customerSection(world, sale),
    section('product', [{ ...text('会员卡', yuan(fee)), click: { param: { data: card } } }]),
    section('product_cost', [
      ...(recharge_present ? [amount('赠送金额', yuan(recharge_present)), divider] : []),
      total(fee),
    ]),
    payment(sale.channel_code, sale.created_time),
  ];
}

/**
 * Returns the sections of the detail page of a counter purchase that a member has paid for with their card.
 */
export function purchaseSections(world: World, trade: TradeSeed) {
  const { id, fee, remark, marks, created_time } = trade;
  const card = memberCards(world).find((one) => one.id === trade.card_id);
  const usage = { key: 'vip-card', param: { data: [{ ...card, total_cost: fee, cost: fee }] } };
  return [
    section('title', [{ value: '消费详情' }]),
    section('status', [], { status: { name: '已完成' }, bill: { value: '会员卡消费' } }),
    section('bill', [text('订单编号', `KX${id}`)]),
    customerSection(world, trade),
    section('product', [{ ...text(remark, yuan(fee)), desc: marks }]),
    section('product_cost', [amount('会员卡支付', yuan(fee), { click: usage }), divider, total(fee)]),
    payment('stadium_balance', created_time),
  ];
}
