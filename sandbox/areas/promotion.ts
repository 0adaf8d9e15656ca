import { now } from 'kovan-util/clock';
import type { Material, MaterialRecord } from '../../src/stores/promotion/promotionService';
import { pageOf, stamp } from '../replies';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld } from '../world';
import { wechatOrder } from './payments';
import { venueOf, venueWithPermission } from './venue';

type Offer = Omit<Material, 'count' | 'min' | 'max' | 'ground'> & { unit: string };

const offers: Offer[] = [
  {
    product_id: 1,
    product_name: '场馆片场牌',
    price: 12_000,
    unit: '套',
    desc: '120.00元/套；12片/套',
    position_desc: '球网右上角，图示位置',
    image: '/materials/sign.png',
  },
  {
    product_id: 2,
    product_name: '片场横幅',
    price: 12_000,
    unit: '套',
    desc: '120.00元/套；12片/套',
    position_desc: '球网左上角，图示位置',
    image: '/materials/banner.png',
  },
  {
    product_id: 3,
    product_name: '场馆宣传X架',
    price: 8000,
    unit: '个',
    desc: '80.00元/个',
    position_desc: '门口处或人流量多处',
    image: '/materials/stand.png',
  },
];

const maxAmount = 5;
const isSoldAsSet = ({ unit }: Offer) => unit === '套';

type Row = MaterialRecord & { stadium_id: number };

const lineOf = ({ product_name, unit, price }: Offer, amount: number) => ({
  product_name,
  unit,
  price,
  amount,
});

/** Paid orders for printed materials, newest first. */
const records = perWorld((): Row[] => [
  {
    id: 1,
    stadium_id: 101,
    money: 32_000,
    created_at: stamp(now().subtract(40, 'day')),
    address: '北京市-市辖区-朝阳区望京东路8号',
    name: '王建国',
    mobile: '13800000001',
    remark: '',
    products: [lineOf(offers[0], 2), lineOf(offers[2], 1)],
  },
]);

/**
 * Returns a line for each ordered material. The request lists all materials, with an `amount` of 0 for the
 * others.
 */
function linesOf({ params }: Call) {
  const requested: { product_id: number; amount: number }[] = JSON.parse(params.products);
  return requested.flatMap(({ product_id, amount }) => {
    const offer = offers.find((one) => one.product_id === product_id) ?? refuse('物料不存在');
    if (amount < 0 || amount > maxAmount) refuse(`每种物料最多${maxAmount}${offer.unit}`);
    return amount ? lineOf(offer, amount) : [];
  });
}

/** How often each venue has been moved up in the list of its city, by venue id. */
const ranks = perWorld(() => new Map<number, number>());

export const promotion: Routes = {
  'GET products/list': (call): Material[] => {
    requireFields(call.params, 'category_id');
    const { id } = venueOf(call);
    const names = call.world.grounds
      .filter(({ stadium_id }) => stadium_id === id)
      .map(({ name }) => name.replace('号片场', ''));
    return offers.map(({ unit: _, ...offer }, at) => ({
      ...offer,
      count: 0,
      min: 0,
      max: maxAmount,
      ground: isSoldAsSet(offers[at]) ? names.join('、') : '',
    }));
  },
  'POST products/checkout': (call) => {
    const { world, params } = call;
    requireFields(params, 'address', 'name', 'mobile', 'products');
    if (!/^\d{10,12}$/.test(params.mobile)) refuse('收件人手机号错误');
    const { id: stadium_id } = venueOf(call);
    const products = linesOf(call);
    if (!products.length) refuse('请选择物料');
    const { address, name, mobile, remark = '' } = params;
    const money = products.reduce((sum, { price, amount }) => sum + price * amount, 0);
    return wechatOrder({ ...call, params: { fee: money } }, () =>
      records(world).unshift({
        id: world.nextId(),
        stadium_id,
        money,
        created_at: stamp(),
        address,
        name,
        mobile,
        remark,
        products,
      }),
    );
  },
  'GET products/orders': (call) => {
    const { id } = venueOf(call);
    const rows = records(call.world).filter(({ stadium_id }) => stadium_id === id);
    return { page_list: pageOf(rows, call.params) };
  },
  'GET stadium/add-rank': (call) => {
    const { id } = venueWithPermission(call, 'stadium-promotion');
    ranks(call.world).set(id, (ranks(call.world).get(id) ?? 0) + 1);
  },
};
