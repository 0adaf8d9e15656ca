import type { VenueSeed } from '../../data/venues';
import { type Call, need, type Routes } from '../../types';
import { part, type World } from '../../world';
import { venueOf } from '.';
import { papersOf } from './qualification';

/** What only the application knows of a venue. The rest of its record is the venue itself. */
const applications = part(
  (world) =>
    new Map(
      world.venues.map((venue) => {
        const manager = world.users.find(({ id }) => id === venue.staff[0]?.user);
        const stadium: Record<string, unknown> = {
          stadium_phone: `010-64780${venue.id}`,
          stadium_create_date: '2018-09-01',
          guard: manager?.name ?? '',
          sex: manager?.sex ?? 0,
          phone: manager?.mobile ?? '',
        };
        return [venue.id, { stadium, has_vip: 1 }];
      }),
    ),
);

export const applicationOf = (world: World, venue: VenueSeed) => applications(world).get(venue.id)!;

export const ofVenue = <Row extends { stadium_id: number }>(rows: Row[], venue: VenueSeed) =>
  rows.filter(({ stadium_id }) => stadium_id === venue.id);

function record(call: Call) {
  if (!Number(call.params.stadium_id)) return {};
  const { world } = call;
  const venue = venueOf(call);
  const { id: stadium_id, province_id, city_id, county_id, apply_status, ground_count, is_half_time } = venue;
  const { stadium, has_vip } = applicationOf(world, venue);
  const video = venue.detail.sign_video ?? '';
  return {
    stadium: {
      ...stadium,
      ...{ stadium_id, province_id, city_id, county_id, apply_status },
      stadium_name: venue.name,
      stadium_addr: venue.addr,
    },
    business: {
      ...{ stadium_id, has_vip, ground_count, is_half_time },
      grounds: ofVenue(world.grounds, venue),
      stadium_prices: ofVenue(world.prices, venue),
    },
    ...papersOf(world, venue),
    agree: {
      sign_video_url: video,
      sign_video_duration: video ? 21 : 0,
      sign_video_thumb: '',
      sign_agree: { agree_time: venue.detail.online_read_time },
    },
  };
}

export const application: Routes = {
  'GET stadium-enter-manage/info': record,
  'POST stadium-enter-manage/add-stadium-sign-agree': (call) => {
    need(call.params, 'sign_agree', 'step');
    venueOf(call).detail.sign_video = call.params.sign_video_url ?? '';
  },
  'POST stadium-enter-manage/submit-log': (call) => {
    const { apply_status, detail } = venueOf(call);
    return apply_status ? { submit_dates: [{ label: '提交时间', value: detail.online_read_time }] } : {};
  },
  'GET stadium/search-audit': () => null,
};
