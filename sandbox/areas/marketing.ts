import { now } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import { isMobile } from 'kovan-util/phone';
import { settings } from 'kovan-util/settings';
import { posters } from '../data/posters';
import { changeWallet } from '../data/wallet';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld } from '../world';
import { venueWithPermission } from './venue';

/**
 * Price of a message for each recipient, in fen, and how many recipients a venue can reach for free each day.
 */
const [price, freePerDay] = [10, 10];

/** Number of recipients so far, by venue and day. */
const recipientCounts = perWorld(() => new Map<string, number>());

const marketingVenue = (call: Call) => venueWithPermission(call, 'stadium-promotion');

const listOf = (text: string) => text.split(',');

function countRecipients({ params }: Call) {
  requireFields(params, 'mobiles');
  const mobiles = listOf(params.mobiles);
  if (!mobiles.every(isMobile) || new Set(mobiles).size < mobiles.length) refuse('参数错误：mobiles');
  return mobiles.length;
}

/**
 * Returns how a message to this many recipients would be paid. `cost` is `none` if it is free, and `short` if
 * the user's balance is too low. Call `pay` to charge the user.
 */
function quote(call: Call, recipients: number) {
  const day = `${marketingVenue(call).id} ${now().format('YYYY-MM-DD')}`;
  const sentToday = recipientCounts(call.world).get(day) ?? 0;
  const fee = price * Math.max(0, recipients - Math.max(0, freePerDay - sentToday));
  const balance = call.user.withdraw_money ?? 0;
  const cost = !fee ? 'none' : fee <= balance ? 'charged' : 'short';
  const costText = `本次发送${recipients}人，需支付${toYuanWithFen(fee)}元，\n`;
  const messages = {
    none: '',
    charged: `${costText}将从Kovan余额中扣除。`,
    short: `${costText}您的Kovan余额为${toYuanWithFen(balance)}元，请先充值。`,
  };
  const pay = () => {
    recipientCounts(call.world).set(day, sentToday + recipients);
    if (fee) changeWallet(call.world, call.user, -fee, { type: 1, title: '短信费', remark: '平台服务' });
  };
  return { cost, message: messages[cost], pay } as const;
}

const actions = { none: '', charged: 'userbalance', short: 'recharge' };
const statuses = { none: 0, charged: 1, short: 2 };

export const pathOfPoster = (venue: number, poster: number) => `/promotion/${venue}-${poster}.png`;

function postersOf(call: Call, category: number) {
  const { id: venue } = marketingVenue(call);
  return posters
    .filter(({ category_id }) => category_id === category)
    .map(({ id }) => ({ poster_id: id, picurl: pathOfPoster(venue, id) }));
}

function posterOf({ params }: Call) {
  requireFields(params, 'id');
  return posters.find(({ id }) => id === Number(params.id)) ?? refuse('海报不存在');
}

export const marketing: Routes = {
  'GET poster/stadium': (call) => {
    requireFields(call.params, 'category_id');
    return postersOf(call, Number(call.params.category_id));
  },
  'GET poster/exclusive': (call) => postersOf(call, 0),
  'POST poster/checkbalance': (call) => {
    posterOf(call);
    const { cost, message } = quote(call, countRecipients(call));
    return { action: actions[cost], message };
  },
  'POST poster/generate': (call) => {
    const { id } = posterOf(call);
    const venue = marketingVenue(call);
    if (Number(call.params.method) === 2) return settings.commonBucketHost + pathOfPoster(venue.id, id);
    const { cost, message, pay } = quote(call, countRecipients(call));
    if (cost === 'short') refuse(message);
    pay();
    return '';
  },
  /**
   * With `is_test`, only returns the cost. Without it, sends the message, unless the user's balance has run
   * out meanwhile.
   */
  'POST stadium-tessaro/send': (call) => {
    const { params } = call;
    requireFields(params, 'info_type', 'content', 'user_type', 'user_ids', 'is_test');
    const recipients = countRecipients(call);
    if (!/^[0-3]$/.test(params.info_type) || !/^[01]$/.test(params.user_type)) refuse('参数错误：类别');
    if (listOf(params.user_ids).length !== recipients) refuse('参数错误：user_ids');
    const { cost, message, pay } = quote(call, recipients);
    if (Number(params.is_test) || cost === 'short') return { status: statuses[cost], message };
    pay();
    return { status: 0, message: '' };
  },
};
