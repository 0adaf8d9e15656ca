import { now } from 'kovan-util/clock';
import { stamp } from '../replies';
import { perWorld } from '../world';
import { players } from './regulars';

/** A member of a venue. Balance and spending are computed from the member's cards. */
export interface MemberSeed {
  id: number;
  stadium_id: number;
  user_id: number;
  /** The name that the venue has given the member. May be empty. */
  name: string;
  user_name: string;
  mobile: string;
  description: string;
  created_time: string;
  is_contact: number;
}

/**
 * Returns the name that the venue has given the member, or else their own name, or else 会员 with the last four
 * digits of their phone number.
 */
export const memberName = (member?: MemberSeed) =>
  member?.name || member?.user_name || `会员${member?.mobile.slice(-4) ?? ''}`;

/** A member's card, as the servers send it. Money is in fen. */
export interface CardSeed {
  id: number;
  stadium_id: number;
  user_id: number;
  mobile: string;
  card_name: string;
  card_type: number;
  /** 0 if the card is no longer valid. */
  status: number;
  balance: number;
  face_value: number;
  sale_price: number;
  discount_rate: number;
  created_time: string;
  recharge_time: string;
  valid_time_end: string;
  [more: string]: any;
}

const day = (offset: number) => stamp(now().startOf('day').add(offset, 'day'));

const otherMembers = [
  { id: 8011, username: '林晓', mobile: '13910010011', vip_name: '林教练' },
  { id: 8012, username: '何静', mobile: '13910010012', vip_name: '' },
  { id: 8013, username: '', mobile: '13910010013', vip_name: '' },
];

const allMembers = [...players.filter(({ vip_name }) => vip_name), ...otherMembers];

/** The members of all venues. At first, only the first two venues have any. */
export const membersOf = perWorld((): MemberSeed[] =>
  [101, 102].flatMap((stadium_id, venue) =>
    allMembers.map(({ id, username, mobile, vip_name }, index) => ({
      id: 6000 + venue * 100 + id,
      stadium_id,
      user_id: id,
      mobile,
      name: vip_name,
      user_name: username,
      description: '',
      is_contact: 0,
      created_time: day(-410 + index * 20),
    })),
  ),
);

/**
 * Adds the card's number and its rules, `recharge_rule_info`. Rules that aren't given there are taken from
 * the card's other fields.
 */
export function withRules(card: CardSeed): CardSeed {
  const { card_name, card_type, face_value, sale_price, limit_order, limit_mode, limit_type } = card;
  const rules = {
    card_name,
    card_type,
    face_value,
    sale_price,
    limit_order,
    limit_mode,
    limit_type,
    discount: card.discount_rate,
    valid_month: 12,
    is_recharge: face_value ? 1 : 0,
  };
  return {
    ...card,
    card_code: `880${card.id}`,
    recharge_rule_info: { ...rules, ...card.recharge_rule_info },
  };
}

function card(
  id: number,
  stadium_id: number,
  user_id: number,
  ageInDays: number,
  more: Partial<CardSeed>,
): CardSeed {
  const face_value = more.face_value ?? more.balance ?? 0;
  return withRules({
    id,
    stadium_id,
    user_id,
    card_name: '储值卡',
    card_type: 1,
    status: 1,
    discount_rate: 100,
    balance: 0,
    face_value,
    sale_price: face_value,
    mobile: allMembers.find((player) => player.id === user_id)!.mobile,
    created_time: day(-ageInDays),
    recharge_time: day(-ageInDays),
    valid_time_end: day(365 - ageInDays),
    payment_id: 60000 + id,
    channel_name: '微信支付',
    ...more,
  });
}

/** The members' cards: at least one of each type, one that expires today, and one that has expired. */
export const memberCards = perWorld((): CardSeed[] => [
  card(6001, 101, 8001, 100, { balance: 88000, face_value: 100000, sale_price: 90000 }),
  card(6002, 101, 8001, 100, { card_name: '周末卡', balance: 5000 }),
  card(6003, 102, 8003, 100, { balance: 120050, face_value: 200000, sale_price: 180000 }),
  card(6004, 101, 8005, 400, { card_name: '终身卡', balance: 300000, valid_time_end: '1999-01-01 00:00:00' }),
  card(6005, 101, 8011, 9, { card_name: '八折卡', card_type: 2, discount_rate: 80, sale_price: 9990 }),
  card(6006, 101, 8011, 3, { card_name: '金卡', card_type: 3, discount_rate: 85, balance: 200000 }),
  card(6007, 101, 8011, 30, {
    card_name: '月卡',
    card_type: 4,
    discount_rate: 0,
    sale_price: 60000,
    limit_order: 1,
    limit_mode: 0,
    limit_type: 0,
    valid_time_end: stamp(now().endOf('day')),
  }),
  card(6008, 101, 8012, 0, {
    card_name: '优惠卡',
    card_type: 5,
    balance: 55000,
    sale_price: 50000,
    recharge_rule_info: {
      discount_mode: 0,
      discount_desc: [
        { mode: 0, org_price: 6000, new_price: 4990 },
        { mode: 0, org_price: 8000, new_price: 0 },
        { mode: 1, org_price: 2000, new_price: 1500 },
      ],
    },
  }),
  card(6009, 101, 8012, 380, { status: 0, face_value: 50000, expired_reason: '已过期' }),
  card(6010, 102, 8012, 0, { balance: 55000, sale_price: 50000 }),
]);
