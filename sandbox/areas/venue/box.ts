import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { wechatOrder } from '../payments';
import { venueOf } from '.';

interface Payment {
  id: number;
  status: string;
  fee: number;
}

const unpaid: Payment = { id: 0, status: '', fee: 500_000 };

/** Deposits for the AI box, by venue id. */
export const deposits = perWorld(() => new Map<number, Payment>());
/** Purchases of the AI box, by user id. */
const purchases = perWorld(() => new Map<number, Payment>());

function order(call: Call, records: Map<number, Payment>, owner: number) {
  const fee = Number(call.params.fee);
  if (fee !== unpaid.fee) refuse('支付金额错误');
  if (records.has(owner)) refuse('请勿重复支付');
  return wechatOrder(call, () => records.set(owner, { id: call.world.nextId(), status: '', fee }));
}

/** Routes for the AI box: a venue borrows it for a deposit, or a user buys it. */
export const box: Routes = {
  'GET stadium-manage-record/deposit-info': (call) => deposits(call.world).get(venueOf(call).id) ?? unpaid,
  'POST payment/stadium-deposit-recharge': (call) => order(call, deposits(call.world), venueOf(call).id),
  'POST stadium-manage-record/apply-reject': (call) => {
    requireFields(call.params, 'id');
    const deposit = deposits(call.world).get(venueOf(call).id);
    if (deposit?.id !== Number(call.params.id)) return refuse('押金记录不存在');
    if (deposit.status !== '') refuse('已申请退还，请勿重复提交');
    deposit.status = '0';
  },
  'GET user/intelligence-info': ({ world, user }) => purchases(world).get(user.id) ?? unpaid,
  'POST payment/intelligence-recharge': (call) => order(call, purchases(call.world), call.user.id),
};
