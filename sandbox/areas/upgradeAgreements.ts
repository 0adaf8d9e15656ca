import { type Routes, refuse, requireFields } from '../types';
import { perWorld } from '../world';
import { venueOf } from './venue';

/** Saved contents of investment agreements, by content id. The last entry of a venue is its current one. */
const contents = perWorld(() => new Map<number, { stadium_id: number; [field: string]: unknown }>());

/**
 * Returns page images in the servers' format for options: an object with the keys `page_1`, `page_2` and so
 * on, not an array.
 */
const pageImages = (count: number, address: (page: number) => string) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, at) => [`page_${at + 1}`, { item_value: address(at + 1) }]),
  );

const options: Record<string, object> = {
  upgradeviewpic: pageImages(4, (page) => `/upgrade/agreement-licence-${page}.jpg`),
  upgradedownpic: pageImages(6, (page) => `/upgrade/print-licence-${page}.png`),
};

export const upgradeAgreements: Routes = {
  'GET options/items': (call) => {
    requireFields(call.params, 'option_code');
    venueOf(call);
    return options[call.params.option_code] ?? refuse('选项不存在');
  },
  'GET closure-time-setting/list': (call) => {
    venueOf(call);
    return [
      { days: 3, festival: '春节' },
      { days: 1, festival: '元旦' },
    ];
  },
  'GET stadium/schedule': (call) => {
    const { business_clock_start, business_clock_end } = venueOf(call);
    return { start: business_clock_start, end: business_clock_end };
  },
  'POST stadium/saveinvestmentagreementcontent': (call) => {
    const { params, world } = call;
    requireFields(
      params,
      'stadium_name',
      'stadium_address',
      'party_a',
      'legal_representative',
      'members_payment',
    );
    requireFields(params, 'festivals', 'schedules', 'signdate');
    const id = world.nextId();
    contents(world).set(id, { ...params, stadium_id: venueOf(call).id });
    return id;
  },
  'GET stadium/getinvestmentagreementcontent': (call) => {
    const { id: venue } = venueOf(call);
    const [id] = [...contents(call.world)].findLast(([, { stadium_id }]) => stadium_id === venue) ?? [];
    return id ? { id } : null;
  },
};
