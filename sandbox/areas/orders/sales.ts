import { memberCards, memberName, membersOf } from '../../data/members';
import { channels, isOnline } from '../../data/orders';
import { exported } from '../../files/exports';
import { pageOf } from '../../replies';
import { type Call, need, type Routes } from '../../types';
import { named, salesIn, tally } from './turnover';

/** The one kind of card that the platform has designed; all others are the manager's own. */
const aiCard = 5;

function soldCards(call: Call) {
  const { world, params } = call;
  const { channel_code, search_key = '', card_cate, user_id } = params;
  return salesIn(call, [params.from_time, params.to_time]).flatMap((sale) => {
    const member = membersOf(world).find(
      (one) => one.stadium_id === sale.stadium_id && one.user_id === sale.user_id,
    );
    const isAI = memberCards(world).find(({ id }) => id === sale.card_id)?.card_type === aiCard;
    const words = [member?.name, member?.user_name, member?.mobile, sale.trade_no];
    const fits =
      (!channel_code || channel_code === sale.channel_code) &&
      ((card_cate ?? '') === '' || Number(card_cate) === Number(isAI)) &&
      (user_id === undefined || Number(user_id) === sale.user_id) &&
      words.some((word) => word?.includes(search_key));
    const user_name = member?.user_name || memberName(member);
    return fits
      ? {
          ...sale,
          user_name,
          mobile: member?.mobile,
          channel_name: channels[sale.channel_code],
          paid_time: sale.created_time,
        }
      : [];
  });
}

/** Those whose money has come through the platform. */
export const cardsSoldOnline = (call: Call) => soldCards(call).filter(isOnline);

function list(call: Call) {
  const rows = soldCards(call);
  if (!Number(call.params.is_export))
    return { data: pageOf(rows, call.params), ...named(tally(rows, 'fee'), 'total_fee', 'total') };
  return exported(call.world, 'card-sales', [
    ['订单编号', '账户', '下单时间', '支付方式', '售价（元）'],
    ...rows.map((row) => [row.trade_no, row.user_name, row.created_time, row.channel_name, row.fee / 100]),
  ]);
}

export const cardSales: Routes = {
  'GET payment/list-stadium-recharge': (call) => {
    const rows = cardsSoldOnline(call).map((sale) => ({
      ...sale,
      username: sale.user_name,
      paid_at: sale.paid_time,
    }));
    return { page_list: pageOf(rows, call.params), ...named(tally(rows, 'fee'), 'total_fee', 'total') };
  },
  'GET payment/list-stadium-recharge-info': list,
  'GET payment/list-stadium-vip-recharge': (call) => {
    need(call.params, 'user_id');
    return list(call);
  },
};
