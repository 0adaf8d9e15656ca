import { dayjs } from 'kovan-util/clock';
import { changeWallet, walletTrades } from '../../data/wallet';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { clearObstacle } from '../finance/payout';
import { wechatOrder } from '.';

/** Returns the payment log of the signed-in user. */
export const ownTrades = ({ world, user, params: { channel } }: Call) =>
  walletTrades(world)
    .filter(({ user_id, channel_code }) => user_id === user.id && (!channel || channel_code === channel))
    .map((trade) => ({ ...trade, date_desc: dayjs(trade.created_time).format('YYYY年MM月DD日 HH:mm') }));

export const wallet: Routes = {
  'POST payment/balance-recharge': (call) => {
    const { world, user, params } = call;
    requireFields(params, 'fee', 'recharge_type');
    const fee = Number(params.fee);
    if (Number(params.recharge_type) !== 2) refuse('不支持该支付方式');
    if (!Number.isInteger(fee) || fee <= 0) refuse('请输入充值金额');
    if (fee > 5_000_000) refuse('单笔充值不能超过50000元');
    const title = params.remark === 'deposit' ? '保证金充值' : '余额充值';
    return wechatOrder(call, () => {
      changeWallet(world, user, fee, { type: 5, title, remark: '微信支付' });
      if (params.remark === 'deposit') clearObstacle(world, user.id, 'deposit');
    });
  },
};
