import { dayjs, now } from 'kovan-util/clock';
import { toYuanWithFen, typedYuanToFen } from 'kovan-util/money';
import { fieldsOfKind } from '../../../src/stores/members/cardKind';
import { tradeTypes } from '../../../src/stores/payments/tradeTypes';
import { changeCardBalance, salesOf, sellAtCounter, tradesOf } from '../../data/ledger';
import { type CardSeed, memberCards, membersOf, withRules } from '../../data/members';
import { stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueOf } from '../venue';

export const cardOf = ({ world, params }: Call, id: unknown) =>
  memberCards(world).find(
    (card) => card.id === Number(id) && card.stadium_id === Number(params.stadium_id),
  ) ?? refuse('会员卡不存在');

export const cardsOf = (call: Call) => {
  const { id } = venueOf(call);
  return memberCards(call.world).filter(
    ({ stadium_id, mobile }) => stadium_id === id && mobile === call.params.mobile,
  );
};

export const memberOf = (call: Call) =>
  membersOf(call.world).find(
    ({ id, stadium_id }) => id === Number(call.params.vip_id) && stadium_id === venueOf(call).id,
  ) ?? refuse('会员不存在');

/** Returns the last second of the day on which a card expires: the card is still valid on that day. */
export const endOfDay = (day: string) =>
  /^\d{4}-\d\d-\d\d$/.test(day) ? stamp(dayjs(day).endOf('day')) : refuse('参数错误：日期不正确');

/**
 * Refuses the request if the card expires before the day of `time`, when the order is played. Cards that
 * never expire have a date before 2000.
 */
export function requireValidCard({ valid_time_end }: CardSeed, time: string) {
  if (valid_time_end > '2000' && dayjs(time).isAfter(valid_time_end, 'day')) refuse('会员卡在订场当天已过期');
}

const parseFen = (text = '') => (/^\d*$/.test(text) ? Number(text) : refuse('参数错误：金额不正确'));

/**
 * Returns the card with the request's id. Checks access to the card's own venue, because requests to void a
 * card don't name one.
 */
function managedCard(call: Call): CardSeed {
  const card =
    memberCards(call.world).find(({ id }) => id === Number(call.params.id)) ?? refuse('会员卡不存在');
  venueOf({ ...call, params: { stadium_id: card.stadium_id } });
  return card;
}

/** Whether a card can be voided: only if it was entered by hand and has never paid for anything. */
const isVoidable = ({ world }: Call, card: CardSeed) =>
  !card.payment_id && !tradesOf(world).some(({ card_id, type }) => card_id === card.id && type === 1);

const isPast = (day?: string) => Boolean(day) && !now().isSame(day, 'day');

function add(call: Call) {
  const { world, params } = call;
  const { stadium_id, user_id, mobile } = memberOf(call);
  requireFields(params, 'card_type', 'valid_time_end', 'discount_desc', 'disable_time');
  const numbers = (...names: string[]) =>
    Object.fromEntries(names.map((name) => [name, Number(params[name]) || 0]));
  const card = withRules({
    id: 100000 + world.nextId(),
    stadium_id,
    user_id,
    mobile,
    status: 1,
    balance: 0,
    card_name: params.card_name || fieldsOfKind(params.card_type).name,
    card_type: Number(params.card_type),
    face_value: parseFen(params.face_value),
    sale_price: parseFen(params.sale_price),
    ...numbers('limit_order', 'limit_mode', 'limit_type', 'is_auto_disable'),
    discount_rate: Number(params.discount || 100),
    payment_id: 0,
    channel_name: '线下支付',
    created_time: stamp(),
    recharge_time: isPast(params.recharge_time) ? stamp(dayjs(params.recharge_time)) : stamp(),
    valid_time_end: endOfDay(params.valid_time_end),
    recharge_rule_info: {
      ...numbers('discount_mode', 'allow_other', 'is_recharge', 'is_auto_disable'),
      allow_other_desc: params.allow_other_desc,
      discount_desc: JSON.parse(params.discount_desc),
      disable_time: params.disable_time,
    },
  });
  const balance = parseFen(params.balance);
  memberCards(world).push(card);
  changeCardBalance(world, card, balance, {
    type: tradeTypes.cardSet,
    remark: `余额${toYuanWithFen(balance)}元`,
  });
  sellAtCounter(world, card, card.sale_price, card.face_value, card.recharge_time);
}

function edit(call: Call) {
  const { world, params } = call;
  venueOf(call);
  requireFields(params, 'id', 'valid_time_end', 'balance', 'limit_order');
  const card = cardOf(call, params.id);
  const balance = typedYuanToFen(params.balance);
  if (!(balance >= 0)) refuse('参数错误：金额不正确');
  const valid_time_end = endOfDay(params.valid_time_end);
  const is_auto_disable = Number(params.is_auto_disable);
  Object.assign(card, { valid_time_end, is_auto_disable, remark: params.remark });
  card.status = valid_time_end < stamp() ? 0 : 1;
  card[card.limit_mode ? 'usable_count' : 'limit_order'] = Number(params.limit_order);
  Object.assign(card.recharge_rule_info, { is_auto_disable, is_recharge: Number(params.is_recharge) });
  if (params.discount_desc) card.recharge_rule_info.discount_desc = JSON.parse(params.discount_desc);
  const remark =
    balance === card.balance
      ? `有效期至${params.valid_time_end}`
      : `余额由${toYuanWithFen(card.balance)}元改为${toYuanWithFen(balance)}元`;
  changeCardBalance(world, card, balance - card.balance, {
    type: tradeTypes.rightsEdited,
    remark,
    marks: params.remark,
  });
}

const withVenueName = (call: Call, cards: CardSeed[]) =>
  cards.map((card) => ({ ...card, stadium_name: venueOf(call).name }));

/** Routes for the cards that members hold. */
export const heldCards: Routes = {
  'POST stadium-vip-card-setting/list': (call) => withVenueName(call, cardsOf(call)),
  'GET stadium-balance/vip-card': (call) => {
    requireFields(call.params, 'user_id');
    const { id } = venueOf(call);
    const isHeld = ({ stadium_id, user_id }: CardSeed) =>
      stadium_id === id && user_id === Number(call.params.user_id);
    return withVenueName(call, memberCards(call.world).filter(isHeld));
  },
  'POST appmodules/check-op': (call) => {
    requireFields(call.params, 'path', 'action');
    if (call.params.action === 'setting-card') memberOf(call);
  },
  'POST stadium-vip-card-setting/add': add,
  'POST stadium-balance/edit-vip-card': edit,
  'GET stadium-vip-card-setting/has-invalid': (call) => Number(isVoidable(call, managedCard(call))),
  'POST stadium-vip-card-setting/invalid': (call) => {
    const card = managedCard(call);
    if (!isVoidable(call, card)) refuse('该会员卡不能作废');
    changeCardBalance(call.world, card, -card.balance, {
      type: 9,
      title: card.card_name,
      remark: '会员卡作废',
    });
    memberCards(call.world).splice(memberCards(call.world).indexOf(card), 1);
    const sales = salesOf(call.world);
    sales.splice(0, sales.length, ...sales.filter(({ card_id }) => card_id !== card.id));
  },
};
