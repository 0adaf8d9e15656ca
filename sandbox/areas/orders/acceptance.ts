import { stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueWithPermission } from '../venue';
import { orderOf } from '.';
import { isSettled } from './settlements';

function answerOrder(call: Call, text: string, color: string) {
  requireFields(call.params, 'bill_id');
  const order = orderOf(call, call.params.bill_id);
  if (order.bill_status !== 1) refuse('订单已取消');
  if (order.status !== 0) refuse('订单已处理');
  if (isSettled(call.world, order)) refuse('订单已结算');
  return Object.assign(order, { status: 1, wechat_bill_remark: { text, color, time: stamp().slice(5, 16) } });
}

/** Routes to accept or decline orders that come through WeChat. Such orders wait for the venue's decision. */
export const acceptance: Routes = {
  'POST bill/confirm': (call) => void answerOrder(call, '已接单', '#14794A'),
  'POST bill/deny': (call) => {
    answerOrder(call, '已拒绝', '#E94621').bill_status = 3;
  },
  'POST stadium-setting/switch-wechat-stadium-auto-receive-bill': (call) => {
    const venue = venueWithPermission(call, 'stadium-bill-manage');
    if (!venue.is_wechat_stadium) refuse('该场馆无需接单');
    venue.is_auto_wechatbill_receive = 1;
    return 1;
  },
};
