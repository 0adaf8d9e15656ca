import { now } from 'kovan-util/clock';
import { isTelOrMobile } from 'kovan-util/phone';
import { USER_STATUS, VIP_USER_STATUS } from '../../../src/stores/online/checklist';
import { moveMoney, salesOf, sellAtCounter } from '../../data/ledger';
import { type MemberSeed, memberCards, membersOf } from '../../data/members';
import { ordersOf } from '../../data/orders';
import { players } from '../../data/regulars';
import { pageOf, stamp } from '../../replies';
import { type Call, need, type Routes, refuse } from '../../types';
import type { World } from '../../world';
import { markStep } from '../online';
import { venueOf } from '../venue';
import { costsOf, type Person, paidCostsOf } from './trades';

const of = <Row extends Person>(rows: Row[], { stadium_id, user_id }: Person) =>
  rows.filter((row) => row.stadium_id === stadium_id && row.user_id === user_id);

const sum = (amounts: number[]) => amounts.reduce((all, fen) => all + fen, 0);

/** What somebody has booked at a venue. */
export function countsOf(world: World, person: Person) {
  const bills = of(ordersOf(world), person).filter(({ bill_status }) => bill_status === 1);
  const times = bills.map(({ created_time }) => created_time).sort();
  return {
    play_count: bills.filter(({ valid_time_end }) => now().isAfter(valid_time_end)).length,
    bill_count: bills.length,
    latest_bill_time: times.at(-1) ?? '',
  };
}

/** What somebody has paid with cards. */
function spendingByCard(world: World, person: Person) {
  const costs = of(memberCards(world), person).map(({ id }) => costsOf(world, id));
  return {
    all_cost: sum(costs.map(({ all_cost }) => all_cost)),
    monthly_cost: sum(costs.map(({ monthly_cost }) => monthly_cost)),
  };
}

/** What somebody has paid for at a venue, with cards and without. */
export function spendingOf(world: World, person: Person) {
  const [cards, others] = [spendingByCard(world, person), paidCostsOf(world, person)];
  return {
    all_cost: cards.all_cost + others.all_cost,
    monthly_cost: cards.monthly_cost + others.monthly_cost,
  };
}

/** What somebody's cards hold and cost, and what was spent this month. */
export function moneyOf(world: World, person: Person) {
  const cards = of(memberCards(world), person);
  const sales = of(salesOf(world), person);
  return {
    has_vip_card: cards.length ? 1 : 0,
    balance: sum(cards.filter(({ status }) => status === 1).map(({ balance }) => balance)),
    vip_buy_count: sales.length,
    all_cost: sum(sales.map(({ fee }) => fee)),
    monthly_cost: spendingOf(world, person).monthly_cost,
  };
}

const recordOf = (world: World, member: MemberSeed) => ({
  ...member,
  ...moneyOf(world, member),
  avatar: '',
  user_type: 1,
});

/** For the home's cards. */
export function memberFigures(call: Call) {
  const { id } = venueOf(call);
  const kept = membersOf(call.world).filter(({ stadium_id }) => stadium_id === id);
  return {
    total: kept.length,
    month_new: kept.filter(({ created_time }) => now().isSame(created_time, 'month')).length,
    money: sum(kept.map((one) => spendingByCard(call.world, one).monthly_cost)),
  };
}

/** The member of that id, for those who work at its venue. */
function memberOf(call: Call): MemberSeed {
  const member =
    membersOf(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('会员不存在');
  venueOf({ ...call, params: { stadium_id: member.stadium_id } });
  return member;
}

/** A player whom the platform knows by that number keeps id and name. */
function playerOf(world: World, number: string) {
  const player = players.find(({ mobile }) => mobile === number);
  return { user_id: player?.id ?? 200000 + world.nextId(), user_name: player?.username ?? '' };
}

export function addMember(
  world: World,
  given: Pick<MemberSeed, 'stadium_id' | 'name' | 'mobile'> & Partial<MemberSeed>,
): MemberSeed {
  const member = {
    id: 100000 + world.nextId(),
    ...playerOf(world, given.mobile),
    description: '',
    is_contact: 0,
    created_time: stamp(),
    ...given,
  };
  membersOf(world).push(member);
  return member;
}

function savedFields(call: Call, own?: MemberSeed) {
  const stadium_id = venueOf(call).id;
  need(call.params, 'vip_name', 'mobile', 'user_type');
  const { vip_name: name, mobile, description = '' } = call.params;
  if (!/^\d+$/.test(mobile) || !isTelOrMobile(mobile)) refuse('手机号格式错误');
  const holder = membersOf(call.world).find((one) => one.stadium_id === stadium_id && one.mobile === mobile);
  if (holder && holder !== own) refuse('该手机号已是场馆会员');
  return { stadium_id, name, mobile, description };
}

/** The card that a change of balance names, and its amount. */
function changeOf(call: Call, cardId: string) {
  const { world, params } = call;
  need(params, 'user_id', 'cost', 'cost_desc');
  const cards = of(memberCards(world), { stadium_id: venueOf(call).id, user_id: Number(params.user_id) });
  const card = cards.find(({ id, status }) => id === Number(cardId) && status === 1);
  if (!/^\d+$/.test(params.cost)) refuse('参数错误：金额不正确');
  return { card: card ?? refuse('会员卡不存在或已失效'), fen: Number(params.cost) };
}

/** Each column can be asked for from the top (1, 3, 5, 7) or from the bottom (2, 4, 6, 8). */
const columns = ['balance', 'all_cost', 'monthly_cost', 'created_time'] as const;

export const members: Routes = {
  'GET stadium-vip/list-info': (call) => {
    const { world, params } = call;
    const { id } = venueOf(call);
    const { search_key = '', order_type = 0 } = params;
    const found = membersOf(world)
      .filter((one) => one.stadium_id === id)
      .filter(({ name, user_name, mobile }) =>
        [name, user_name, mobile].some((text) => text.includes(search_key)),
      )
      .map((one) => recordOf(world, one));
    const column = columns[Math.ceil(order_type / 2) - 1];
    if (column) found.sort((a, b) => Number(a[column] > b[column]) - Number(a[column] < b[column]));
    if (order_type % 2) found.reverse();
    return {
      data: pageOf(found, params).map((row) => ({ ...row, ...countsOf(world, row) })),
      total: found.length,
      total_balance: sum(found.map(({ balance }) => balance)),
    };
  },
  'GET stadium-vip/detail-info': (call) => recordOf(call.world, memberOf(call)),
  'POST stadium-vip/add-info': (call) => ({ id: addMember(call.world, savedFields(call)).id }),
  'POST stadium-vip/update-info': (call) => {
    const member = memberOf(call);
    const fields = savedFields(call, member);
    Object.assign(member, fields.mobile !== member.mobile && playerOf(call.world, fields.mobile), fields);
  },
  'POST stadium-vip/del': (call) => {
    const member = memberOf(call);
    if (moneyOf(call.world, member).vip_buy_count) refuse('该会员已购卡，不能删除');
    membersOf(call.world).splice(membersOf(call.world).indexOf(member), 1);
  },
  'POST stadium-vip/sure-add-info': (call) => {
    const { user_type, status } = call.params;
    need(call.params, 'user_type');
    if (!/^[12]$/.test(status)) refuse('参数错误：status');
    const step = user_type === '1' ? VIP_USER_STATUS : USER_STATUS;
    markStep(call, venueOf(call), step, Number(status));
  },

  /** Its `vip_id` is the card's id. */
  'POST stadium-balance/Recharge': (call) => {
    const { card, fen } = changeOf(call, call.params.vip_id);
    const { cost_desc, marks = '' } = call.params;
    moveMoney(call.world, card, fen, { type: 2, remark: cost_desc, marks });
    sellAtCounter(call.world, card, fen);
  },
  'POST stadium-balance/cost': (call) => {
    const { card, fen } = changeOf(call, call.params.card_id);
    const { cost_desc, remarks = '' } = call.params;
    if (fen > card.balance) refuse('会员卡余额不足');
    moveMoney(call.world, card, -fen, { type: 1, remark: cost_desc, marks: remarks });
  },
};
