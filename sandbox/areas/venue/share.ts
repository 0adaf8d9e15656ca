/*
 * Answers the requests for sharing a venue: the data of its posters, a record of the posters that
 * were shared, and the card for its membership cards. The two poster requests go through
 * `posterOf`, which checks the parameters and finds the venue; the card request calls `venueOf`
 * directly.
 */
import { dayjs } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { venueOf } from '.';

const shared = perWorld((): { stadium_id: number; type: number }[] => []);

/** Returns the poster's type and venue. In requests about posters, `id` is the venue's. */
function posterOf(call: Call) {
  requireFields(call.params, 'id', 'type');
  const type = Number(call.params.type);
  if (type !== 0 && type !== 1) refuse('参数错误：type');
  // `venueOf` gets a copied call in which `id` is renamed to `stadium_id`, so the caller's own
  // parameters stay as they are.
  return { type, venue: venueOf({ ...call, params: { stadium_id: call.params.id } }) };
}

export const share: Routes = {
  'GET stadium/share': (call) => {
    const { type, venue } = posterOf(call);
    const since = type ? venue.ai_online_time : venue.order_online_time;
    // A missing time, or one that isn't after 2000-01-01, means that there is nothing to announce
    // yet, and the answer is null.
    if (!since || !dayjs(since).isAfter('2000-01-01')) return null;
    return {
      path: `/posters/${venue.id}-${type}.jpg`,
      stadium_name: venue.name,
      stadium_qrcode: `${settings.website}/stadium.html?id=${venue.id}`,
      date: dayjs(since).format('YYYY.MM.DD'),
    };
  },
  'GET stadium/share-success': (call) => {
    const { type, venue } = posterOf(call);
    shared(call.world).push({ stadium_id: venue.id, type });
  },
  'GET stadium-vip/share-card': (call) => {
    requireFields(call.params, 'type');
    const { id, name } = venueOf(call);
    return {
      share_id: call.world.nextId(),
      request_url: `${settings.website}/cards.html?stadium_id=${id}`,
      userName: 'gh_sandbox',
      path: `pages/cards/index?stadium_id=${id}`,
      hdImageData: `${settings.dataHost}/cards/${id}.jpg`,
      title: `${name}会员卡`,
      desc: '办卡订场更优惠',
    };
  },
};
