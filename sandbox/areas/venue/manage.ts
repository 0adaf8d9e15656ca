import type { VenueSeed } from '../../data/venues';
import { type Call, need, type Routes, refuse } from '../../types';
import { venueAllowing } from '.';

const managed = (call: Call) => venueAllowing(call, 'stadium-info');

/** The text may be empty, but it has to be sent. */
const textOf = ({ params }: Call, field: string): string =>
  params[field] ?? refuse(`参数错误：缺少 ${field}`);

/** An AI venue that goes on taking orders online stays one. */
const statusByOp = ({ online_status }: VenueSeed): Record<string, number> => ({ 1: 2, 2: online_status | 6 });

/** What a manager changes about the venue without a review. */
export const venueManage: Routes = {
  'POST stadium/online': (call) => {
    need(call.params, 'is_online');
    const venue = managed(call);
    const wanted = Number(call.params.is_online);
    if (wanted === -1) venue.online_status = statusByOp(venue)[call.params.op] ?? refuse('参数错误：op');
    else if (wanted === 0) venue.stadium_status = 0;
    else refuse('再次上线请联系客服');
  },
  'POST stadium/save-announce': (call) => {
    const description = textOf(call, 'description');
    if (description.length > 200) refuse('公告不能超过200个字');
    Object.assign(managed(call), { description, announce_no_update_days: 0 });
  },
  'POST stadium/add-stadium-attachment': (call) => {
    need(call.params, 'urls');
    const venue = managed(call);
    venue.attachments = [...(venue.attachments ?? []), ...call.params.urls.split(',')];
  },
  'POST stadium/save-manager-name-and-avatar': (call) => {
    Object.assign(managed(call), {
      manager_name: textOf(call, 'manager_name'),
      manager_avatar: textOf(call, 'manager_avatar'),
    });
  },
};
