import type { VenueSeed } from '../../data/venues';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueWithPermission } from '.';

const managedVenue = (call: Call) => venueWithPermission(call, 'stadium-info');

/** Returns a field that the request has to contain, though it may be empty. */
const textOf = ({ params }: Call, field: string): string =>
  params[field] ?? refuse(`参数错误：缺少 ${field}`);

/**
 * The venue's new `online_status`, by `op`: 1 for bookings by phone only, 2 for online orders too. An AI
 * venue that keeps taking online orders stays an AI venue.
 */
const statusByOp = ({ online_status }: VenueSeed): Record<string, number> => ({ 1: 2, 2: online_status | 6 });

/** Routes for changes to a venue that need no review. */
export const venueManage: Routes = {
  'POST stadium/online': (call) => {
    requireFields(call.params, 'is_online');
    const venue = managedVenue(call);
    const wanted = Number(call.params.is_online);
    if (wanted === -1) venue.online_status = statusByOp(venue)[call.params.op] ?? refuse('参数错误：op');
    else if (wanted === 0) venue.stadium_status = 0;
    else refuse('再次上线请联系客服');
  },
  'POST stadium/save-announce': (call) => {
    const description = textOf(call, 'description');
    if (description.length > 200) refuse('公告不能超过200个字');
    Object.assign(managedVenue(call), { description, announce_no_update_days: 0 });
  },
  'POST stadium/add-stadium-attachment': (call) => {
    requireFields(call.params, 'urls');
    const venue = managedVenue(call);
    venue.attachments = [...(venue.attachments ?? []), ...call.params.urls.split(',')];
  },
  'POST stadium/save-manager-name-and-avatar': (call) => {
    Object.assign(managedVenue(call), {
      manager_name: textOf(call, 'manager_name'),
      manager_avatar: textOf(call, 'manager_avatar'),
    });
  },
};
