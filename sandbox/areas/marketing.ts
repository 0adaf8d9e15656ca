import { now } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import { isMobile } from 'kovan-util/phone';
import { settings } from 'kovan-util/settings';
import { posters } from '../data/posters';
import { moveWallet } from '../data/wallet';
import { type Call, need, type Routes, refuse } from '../types';
import { part } from '../world';
import { venueAllowing } from './venue';

/** Fen for each person who gets a message, past the first ones of a venue's day. */
const [price, freeADay] = [10, 10];

/** How many have got one, by venue and day. */
const sent = part(() => new Map<string, number>());

const marketed = (call: Call) => venueAllowing(call, 'stadium-promotion');

/** A list that came joined with ",". */
const listOf = (text: string) => text.split(',');

function peopleOf({ params }: Call) {
  need(params, 'mobiles');
  const mobiles = listOf(params.mobiles);
  if (!mobiles.every(isMobile) || new Set(mobiles).size < mobiles.length) refuse('参数错误：mobiles');
  return mobiles.length;
}

/** What a send to so many would cost the person who sends it. */
function quote(call: Call, people: number) {
  const day = `${marketed(call).id} ${now().format('YYYY-MM-DD')}`;
  const before = sent(call.world).get(day) ?? 0;
  const fee = price * Math.max(0, people - Math.max(0, freeADay - before));
  const balance = call.user.withdraw_money ?? 0;
  const cost = !fee ? 'none' : fee <= balance ? 'charged' : 'short';
  const sum = `本次发送${people}人，需支付${toYuanWithFen(fee)}元，\n`;
  const messages = {
    none: '',
    charged: `${sum}将从Kovan余额中扣除。`,
    short: `${sum}您的Kovan余额为${toYuanWithFen(balance)}元，请先充值。`,
  };
  const pay = () => {
    sent(call.world).set(day, before + people);
    if (fee) moveWallet(call.world, call.user, -fee, { type: 1, title: '短信费', remark: '平台服务' });
  };
  return { cost, message: messages[cost], pay } as const;
}

const actions = { none: '', charged: 'userbalance', short: 'recharge' };
const statuses = { none: 0, charged: 1, short: 2 };

export const pathOfPoster = (venue: number, poster: number) => `/promotion/${venue}-${poster}.png`;

function postersOf(call: Call, category: number) {
  const { id: venue } = marketed(call);
  return posters
    .filter(({ category_id }) => category_id === category)
    .map(({ id }) => ({ poster_id: id, picurl: pathOfPoster(venue, id) }));
}

function posterOf({ params }: Call) {
  need(params, 'id');
  return posters.find(({ id }) => id === Number(params.id)) ?? refuse('海报不存在');
}

export const marketing: Routes = {
  'GET poster/stadium': (call) => {
    need(call.params, 'category_id');
    return postersOf(call, Number(call.params.category_id));
  },
  'GET poster/exclusive': (call) => postersOf(call, 0),
  'POST poster/checkbalance': (call) => {
    posterOf(call);
    const { cost, message } = quote(call, peopleOf(call));
    return { action: actions[cost], message };
  },
  'POST poster/generate': (call) => {
    const { id } = posterOf(call);
    const venue = marketed(call);
    if (Number(call.params.method) === 2) return settings.commonBucketHost + pathOfPoster(venue.id, id);
    const { cost, message, pay } = quote(call, peopleOf(call));
    if (cost === 'short') refuse(message);
    pay();
    return '';
  },
  /** The test says what it costs; the push itself is held up only by a balance that has run out since. */
  'POST stadium-tessaro/send': (call) => {
    const { params } = call;
    need(params, 'info_type', 'content', 'user_type', 'user_ids', 'is_test');
    const people = peopleOf(call);
    if (!/^[0-3]$/.test(params.info_type) || !/^[01]$/.test(params.user_type)) refuse('参数错误：类别');
    if (listOf(params.user_ids).length !== people) refuse('参数错误：user_ids');
    const { cost, message, pay } = quote(call, people);
    if (Number(params.is_test) || cost === 'short') return { status: statuses[cost], message };
    pay();
    return { status: 0, message: '' };
  },
};
