import { memberCards, memberName, membersOf } from '../../data/members';
import { channels, isPaidOnline } from '../../data/orders';
import { storeExport } from '../../files/exports';
import { pageOf } from '../../replies';
import { type Call, type Routes, requireFields } from '../../types';
import { asReplyFields, salesIn, tally } from './turnover';

/** The `card_type` of the cards that the platform has designed. All other types are the manager's own. */
const platformCardType = 5;

function soldCards(call: Call) {
  const { world, params } = call;
  const { channel_code, search_key = '', card_cate, user_id } = params;
  return salesIn(call, [params.from_time, params.to_time]).flatMap((sale) => {
    const member = membersOf(world).find(
      (one) => one.stadium_id === sale.stadium_id && one.user_id === sale.user_id,
    );
    const isPlatformCard =
      memberCards(world).find(({ id }) => id === sale.card_id)?.card_type === platformCardType;
    const words = [member?.name, member?.user_name, member?.mobile, sale.trade_no];
    const fits =
      (!channel_code || channel_code === sale.channel_code) &&
      ((card_cate ?? '') === '' || Number(card_cate) === Number(isPlatformCard)) &&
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

/** Returns the sold cards that were paid through the platform. */
export const cardsSoldOnline = (call: Call) => soldCards(call).filter(isPaidOnline);

function list(call: Call) {
  const rows = soldCards(call);
  if (!Number(call.params.is_export))
    return { data: pageOf(rows, call.params), ...asReplyFields(tally(rows, 'fee'), 'total_fee', 'total') };
  return storeExport(call.world, 'card-sales', [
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
    return {
      page_list: pageOf(rows, call.params),
      ...asReplyFields(tally(rows, 'fee'), 'total_fee', 'total'),
    };
  },
  'GET payment/list-stadium-recharge-info': list,
  'GET payment/list-stadium-vip-recharge': (call) => {
    requireFields(call.params, 'user_id');
    return list(call);
  },
};
