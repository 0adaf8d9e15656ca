import { endText } from 'kovan-stadium/time';
import { dayjs } from 'kovan-util/clock';
import { allActivities } from '../../data/activities';
import { changeCardBalance, salesOf, tradesOf } from '../../data/ledger';
import { memberCards } from '../../data/members';
import { type OrderSeed, ordersOf, paymentOf } from '../../data/orders';
import { stamp } from '../../replies';
import { type Call, type Routes, refuse, replyWithDialog, requireFields } from '../../types';
import { venueWithPermission } from '../venue';
import { isOpen, isTooEarly, stageOf } from './matching';
import { orderSections, purchaseSections, saleSections } from './sections';
import { isSettled } from './settlements';

function findManaged<Row extends { id: number; stadium_id: number }>(call: Call, rows: Row[], id: unknown) {
  const row = rows.find((one) => one.id === Number(id));
  if (row) venueWithPermission({ ...call, params: { stadium_id: row.stadium_id } }, 'stadium-bill-manage');
  return row;
}

const managedOrder = (call: Call, id: unknown) =>
  findManaged(call, ordersOf(call.world), id) ?? refuse('订单不存在');

const requireNotCancelled = (order: OrderSeed) => (stageOf(order) === 3 ? refuse('订单已取消') : order);

function paymentSections(call: Call) {
  const { world, params } = call;
  const sale = findManaged(call, salesOf(world), params.id);
  if (sale) return saleSections(world, sale);
  const purchase = findManaged(call, tradesOf(world), params.id);
  return purchase && purchaseSections(world, purchase);
}

/** Routes for a single order: its details, and what can be done with it. */
export const orderDetail: Routes = {
  'GET bill/detail': (call) => {
    const { world, params } = call;
    requireFields(params, 'id', 'is_old');
    const sections = Number(params.is_old) ? paymentSections(call) : undefined;
    return { items: sections ?? orderSections(world, managedOrder(call, params.id)) };
  },
  'POST bill/cancel-by-manager': (call) => {
    const { world } = call;
    const order = requireNotCancelled(managedOrder(call, call.params.bill_id));
    if (isSettled(world, order)) refuse('订单已结算，不能取消');
    Object.assign(order, { bill_status: 3, cancel_reason: '场馆取消' });
    for (const activity of allActivities(world)) if (activity.order === order) activity.isCancelled = true;
    const card = memberCards(world).find(({ id }) => id === order.card_id);
    if (card) changeCardBalance(world, card, order.cost, { type: 3, remark: '取消订场', bill_id: order.id });
  },
  'POST bill/pay': (call) => {
    const order = requireNotCancelled(managedOrder(call, call.params.id));
    if (order.paid_time) refuse('订单已收款');
    Object.assign(order, paymentOf('off_line', order.cost, stamp()));
  },
  'GET bill/ground-op-check': (call) => {
    requireFields(call.params, 'bill_id', 'op', 'from_source');
    const order = requireNotCancelled(managedOrder(call, call.params.bill_id));
    const [start, end] = [dayjs(order.valid_time_start), dayjs(order.valid_time_end)];
    if (stageOf(order) === 4) refuse('订单已结束');
    const opens = Number(call.params.op) === 1;
    if (opens === isOpen(call.world, order)) refuse(opens ? '片场已开场' : '片场尚未开场');
    if (!opens) return replyWithDialog(1, '确认提前关场？', `订单到${endText(end)}才结束`);
    if (isTooEarly(order))
      replyWithDialog(
        0,
        '暂时不能开场',
        `未到开场时间\\n订单${start.format('M月D日 HH:mm')}开始\\n最多可提前1小时开场`,
      );
    if (stageOf(order) === 1) replyWithDialog(1, '确认提前开场？', `订单${start.format('HH:mm')}才开始`);
  },
};
