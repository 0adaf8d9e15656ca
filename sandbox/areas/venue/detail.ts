import type { VenueSeed } from '../../data/venues';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueOf } from '.';

const recordOf = ({ id, detail }: VenueSeed) => ({ ...detail, stadium_id: id });

const ownVenues = ({ world, user }: Call) =>
  world.venues.filter(({ staff }) => staff.some((one) => one.user === user.id));

function save(call: Call) {
  requireFields(call.params, 'stadium_id');
  const { stadium_id: _, ...fields } = call.params;
  Object.assign(venueOf(call).detail, fields);
}

export const venueDetail: Routes = {
  'GET stadium-detail/info': (call) =>
    recordOf(
      ownVenues(call).find(({ detail }) => detail.id === Number(call.params.id)) ?? refuse('场馆不存在'),
    ),
  'GET stadium-detail/info_by_stadium': (call) => recordOf(venueOf(call)),
  'GET stadium-detail/list': (call) => ownVenues(call).map(recordOf),
  'POST stadium-detail/save': save,
  'POST stadium-detail/add': save,
};
