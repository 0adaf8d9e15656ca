import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { site } from '../files/site';
import { pageOf, stamp } from '../replies';
import { open, type Routes, refuse } from '../types';
import { perWorld } from '../world';
import { wechatOrder } from './payments';
import { venueOf } from './venue';

const features = [
  ['订单管理', '球友在线订场后，订单自动进入系统：', '查询、筛选和汇总，每一笔收入都有据可查'],
  ['包场管理', '为培训机构和团体客户保留固定时段：', '线上订场自动避开，不再撞场'],
  ['会员管理', '会员卡的办理、充值和消费一目了然：', '每位会员的消费习惯帮您留住老客'],
  ['球友管理', '来过的球友都在这里：', '用精准营销把他们请回来'],
].map(([title, text, more], index) => ({
  id: index + 1,
  title,
  content: `<p>${text}</p><p><strong>${more}</strong></p>`,
}));

const rowOf = (id: number, stadium_id: number, fee: number, from = now()) => ({
  id,
  stadium_id,
  fee,
  title: '',
  channel_name: '微信支付',
  created_time: stamp(),
  start_date: stamp(from),
  expired_date: stamp(from.add(1, 'month')),
});

const feePayments = perWorld(({ venues }) =>
  venues
    .filter(({ expired_date }) => !isZero(expired_date))
    .flatMap(({ id, stadium_manage_fee, expired_date }) =>
      Array.from({ length: 12 }, (_, index) => ({
        ...rowOf(id * 100 + index, id, stadium_manage_fee, dayjs(expired_date).subtract(index + 1, 'month')),
        created_time: stamp(now().subtract(index + 1, 'month')),
        title: index === 11 ? '经营管理系统开通' : '',
      })),
    ),
);

/** Routes for the management system of venues without robots. */
export const operation: Routes = {
  'GET product-features/list': () => features,
  /** The response is a web page, so the token is a parameter of the URL. */
  'GET stadium/publicity': open(({ world, params }) =>
    site(world.userOf(String(params.token)) ? 'publicity' : ''),
  ),
  'GET payment/list-stadium-manage': (call) => {
    const { id } = venueOf(call);
    const rows = feePayments(call.world).filter(({ stadium_id }) => stadium_id === id);
    return { page_list: pageOf(rows, call.params) };
  },
  'POST payment/stadium-manage-recharge': (call) => {
    const venue = venueOf(call);
    const fee = Number(call.params.fee);
    if (!(fee > 0)) refuse('支付金额错误');
    const id = call.world.nextId();
    return wechatOrder(call, () => {
      const from = dayjs(venue.expired_date).isAfter(now()) ? dayjs(venue.expired_date) : now();
      feePayments(call.world).unshift(rowOf(id, venue.id, fee, from));
      venue.expired_date = stamp(from.add(1, 'month'));
    });
  },
};
