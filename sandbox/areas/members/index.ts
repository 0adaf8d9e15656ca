import { now } from 'kovan-util/clock';
import { isTelOrMobile } from 'kovan-util/phone';
import { USER_STATUS, VIP_USER_STATUS } from '../../../src/stores/online/checklist';
import { changeCardBalance, salesOf, sellAtCounter } from '../../data/ledger';
import { type MemberSeed, memberCards, membersOf } from '../../data/members';
import { ordersOf } from '../../data/orders';
import { players } from '../../data/regulars';
import { pageOf, stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import type { World } from '../../world';
import { markStep } from '../online';
import { venueOf } from '../venue';
import { costsOf, type Person, paidCostsOf } from './trades';

const rowsOfPerson = <Row extends Person>(rows: Row[], { stadium_id, user_id }: Person) =>
  rows.filter((row) => row.stadium_id === stadium_id && row.user_id === user_id);

const sum = (amounts: number[]) => amounts.reduce((all, fen) => all + fen, 0);

/** Returns how often a person has booked and played at a venue, and when they booked last. */
export function countsOf(world: World, person: Person) {
  const bills = rowsOfPerson(ordersOf(world), person).filter(({ bill_status }) => bill_status === 1);
  const times = bills.map(({ created_time }) => created_time).sort();
  return {
    play_count: bills.filter(({ valid_time_end }) => now().isAfter(valid_time_end)).length,
    bill_count: bills.length,
    latest_bill_time: times.at(-1) ?? '',
  };
}

/** Returns the amounts that a person has paid with membership cards, in total and this month. */
function spendingByCard(world: World, person: Person) {
  const costs = rowsOfPerson(memberCards(world), person).map(({ id }) => costsOf(world, id));
  return {
    all_cost: sum(costs.map(({ all_cost }) => all_cost)),
    monthly_cost: sum(costs.map(({ monthly_cost }) => monthly_cost)),
  };
}

/**
 * Returns the amounts that a person has spent at a venue, with and without membership cards, in total and
 * this month.
 */
export function spendingOf(world: World, person: Person) {
  const [cards, others] = [spendingByCard(world, person), paidCostsOf(world, person)];
  return {
    all_cost: cards.all_cost + others.all_cost,
    monthly_cost: cards.monthly_cost + others.monthly_cost,
  };
}

/** Returns the balance and the price of a person's cards, and the amount that they have spent this month. */
export function moneyOf(world: World, person: Person) {
  const cards = rowsOfPerson(memberCards(world), person);
  const sales = rowsOfPerson(salesOf(world), person);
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

/** Returns the member figures for the home screen. */
export function memberFigures(call: Call) {
  const { id } = venueOf(call);
  const venueMembers = membersOf(call.world).filter(({ stadium_id }) => stadium_id === id);
  return {
    total: venueMembers.length,
    month_new: venueMembers.filter(({ created_time }) => now().isSame(created_time, 'month')).length,
    money: sum(venueMembers.map((one) => spendingByCard(call.world, one).monthly_cost)),
  };
}

/**
 * Returns the member with the request's id. Refuses the request if the user doesn't work at the member's
 * venue.
 */
function memberOf(call: Call): MemberSeed {
  const member =
    membersOf(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('会员不存在');
  venueOf({ ...call, params: { stadium_id: member.stadium_id } });
  return member;
}

/**
 * Returns the id and name of the player with this mobile number, or a new id if the platform doesn't know the
 * number.
 */
function playerOf(world: World, number: string) {
  const player = players.find(({ mobile }) => mobile === number);
  return { user_id: player?.id ?? 200000 + world.nextId(), user_name: player?.username ?? '' };
}

export function addMember(
  world: World,
  fields: Pick<MemberSeed, 'stadium_id' | 'name' | 'mobile'> & Partial<MemberSeed>,
): MemberSeed {
  const member = {
    id: 100000 + world.nextId(),
    ...playerOf(world, fields.mobile),
    description: '',
    is_contact: 0,
    created_time: stamp(),
    ...fields,
  };
  membersOf(world).push(member);
  return member;
}

function memberFields(call: Call, edited?: MemberSeed) {
  const stadium_id = venueOf(call).id;
  requireFields(call.params, 'vip_name', 'mobile', 'user_type');
  const { vip_name: name, mobile, description = '' } = call.params;
  if (!/^\d+$/.test(mobile) || !isTelOrMobile(mobile)) refuse('手机号格式错误');
  const holder = membersOf(call.world).find((one) => one.stadium_id === stadium_id && one.mobile === mobile);
  if (holder && holder !== edited) refuse('该手机号已是场馆会员');
  return { stadium_id, name, mobile, description };
}

/** Returns the card whose balance a request changes, and the amount in fen. */
function balanceChangeOf(call: Call, cardId: string) {
  const { world, params } = call;
  requireFields(params, 'user_id', 'cost', 'cost_desc');
  const cards = rowsOfPerson(memberCards(world), {
    stadium_id: venueOf(call).id,
    user_id: Number(params.user_id),
  });
  const card = cards.find(({ id, status }) => id === Number(cardId) && status === 1);
  if (!/^\d+$/.test(params.cost)) refuse('参数错误：金额不正确');
  return { card: card ?? refuse('会员卡不存在或已失效'), fen: Number(params.cost) };
}

/**
 * Columns that the list can be sorted by. An `order_type` of 1, 3, 5 or 7 puts the highest values first, 2,
 * 4, 6 or 8 the lowest.
 */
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
  'POST stadium-vip/add-info': (call) => ({ id: addMember(call.world, memberFields(call)).id }),
  'POST stadium-vip/update-info': (call) => {
    const member = memberOf(call);
    const fields = memberFields(call, member);
    Object.assign(member, fields.mobile !== member.mobile && playerOf(call.world, fields.mobile), fields);
  },
  'POST stadium-vip/del': (call) => {
    const member = memberOf(call);
    if (moneyOf(call.world, member).vip_buy_count) refuse('该会员已购卡，不能删除');
    membersOf(call.world).splice(membersOf(call.world).indexOf(member), 1);
  },
  'POST stadium-vip/sure-add-info': (call) => {
    const { user_type, status } = call.params;
    requireFields(call.params, 'user_type');
    if (!/^[12]$/.test(status)) refuse('参数错误：status');
    const step = user_type === '1' ? VIP_USER_STATUS : USER_STATUS;
    markStep(call, venueOf(call), step, Number(status));
  },

  /** Here, `vip_id` is the card's id. */
  'POST stadium-balance/Recharge': (call) => {
    const { card, fen } = balanceChangeOf(call, call.params.vip_id);
    const { cost_desc, marks = '' } = call.params;
    changeCardBalance(call.world, card, fen, { type: 2, remark: cost_desc, marks });
    sellAtCounter(call.world, card, fen);
  },
  'POST stadium-balance/cost': (call) => {
    const { card, fen } = balanceChangeOf(call, call.params.card_id);
    const { cost_desc, remarks = '' } = call.params;
    if (fen > card.balance) refuse('会员卡余额不足');
    changeCardBalance(call.world, card, -fen, { type: 1, remark: cost_desc, marks: remarks });
  },
};
