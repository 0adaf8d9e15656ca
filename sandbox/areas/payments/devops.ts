import { dayjs, now } from 'kovan-util/clock';
import { yuanToFen } from 'kovan-util/money';
import { urlConstants } from 'kovan-util/urls';
import { logTrade } from '../../data/wallet';
import { pageOf, stamp } from '../../replies';
import { type Routes, refuse, requireFields, WithMessage } from '../../types';
import { perWorld } from '../../world';
import { venueOf } from '../venue';
import { wechatOrder } from '.';

/** Maintenance plans. `money` is in yuan, `count` in months. */
const items = [
  { title: '1个月', money: 299, count: 1, desc: '' },
  { title: '6个月', money: 1699.9, count: 6, desc: '含远程巡检与故障处理' },
  { title: '12个月', money: 2990, count: 12, desc: '含远程巡检、故障处理和每年两次上门保养' },
];

const rowOf = (id: number, stadium_id: number, { title, money }: (typeof items)[number], time = now()) => ({
  id,
  stadium_id,
  title: `运维服务${title}`,
  money,
  money_title: '实付',
  channel_name: '微信支付',
  created_time: stamp(time),
});

const paidPlans = perWorld(({ venues }) =>
  venues
    .filter(({ expired_devops }) => expired_devops)
    .map(({ id }) => rowOf(id, id, items[0], now().subtract(9, 'day').hour(9).minute(30).second(0))),
);

/**
 * Returns the notice with the new expiry date. Counts the months from the current expiry date, or from today
 * if that has passed.
 */
function extendExpiry(expiry: string | undefined, months: number) {
  const end = dayjs(/[\d-]{10}/.exec(expiry ?? '')?.[0]);
  const from = expiry && end.isAfter(now()) ? end : now();
  return `运维服务${from.add(months, 'month').format('YYYY-MM-DD')}到期`;
}

/** Routes for paying a venue's maintenance fee. */
export const devops: Routes = {
  'GET config/devops-settings': (call) => ({
    items,
    license: '运维服务协议',
    url: `${urlConstants.AGREEMENT_PATH}1.6/stadium_devops.html`,
    expired_devops: venueOf(call).expired_devops ?? '',
  }),
  'POST payment/stadium-devops-recharge': (call) => {
    const { world, user, params } = call;
    requireFields(params, 'fee', 'count');
    const venue = venueOf(call);
    const item = items.find(
      ({ money, count }) => money === Number(params.fee) && count === Number(params.count),
    );
    if (!item) return refuse('支付金额错误');
    const id = world.nextId();
    const fee = yuanToFen(item.money);
    const order = wechatOrder(call, () => {
      venue.expired_devops = extendExpiry(venue.expired_devops, item.count);
      paidPlans(world).unshift(rowOf(id, venue.id, item));
      logTrade(world, user, -fee, 'wechat_app', { type: 1, title: '运维服务', remark: '微信支付' });
    });
    return new WithMessage({ ...order, fee }, `YW${now().format('YYYYMMDD')}${id}`);
  },
  'GET payment/list-stadium-devops': (call) => {
    const { id } = venueOf(call);
    const rows = paidPlans(call.world).filter(({ stadium_id }) => stadium_id === id);
    return { page_list: pageOf(rows, call.params) };
  },
};
