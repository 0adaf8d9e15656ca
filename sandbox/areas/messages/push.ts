import { stamp } from '../../replies';
import { open, type Routes, refuse, requireFields } from '../../types';
import { perWorld, type World } from '../../world';
import { venueOf } from '../venue';
import { addNotice } from './notices';
import { pushSamples, type SampleName } from './pushSamples';

const pushedNotifications = perWorld(() => new Map<string, { stadium_id: number }>());

/** Stores a notification for the venue. Returns the message as an Android phone receives it. */
export function pushMessage(world: World, title: SampleName, stadium_id: number) {
  const { payload, stored = {} } = pushSamples[title](stadium_id, world);
  const id = world.nextId();
  // Random, so that an id never repeats, even if the sandbox restarts: the app remembers by this id what it
  // has loaded.
  const uni_md5 = crypto.randomUUID();
  const notification = {
    id,
    stadium_id,
    title,
    content: title,
    created_time: stamp(),
    msg_type: payload.msg_type,
    msg_sub_type: stored.msg_sub_type ?? 0,
    extra: stored.extra ? JSON.stringify(stored.extra) : '',
  };
  pushedNotifications(world).set(uni_md5, notification);
  const venue = world.venue(stadium_id);
  if (venue)
    addNotice(world, venue, Number(payload.msg_type), notification.msg_sub_type, title, stored.extra);
  return {
    msg_id: `sandbox-${id}`,
    extra: JSON.stringify({ json: JSON.stringify({ ...payload, uni_md5 }) }),
  };
}

export const pushRoutes: Routes = {
  /** Called by the sandbox's panels beside the app. The real servers have no such request. */
  'POST sandbox/push': open(({ world, params }) => {
    const { title, stadium_id } = params;
    if (!Object.hasOwn(pushSamples, title)) refuse('没有这种消息');
    return {
      title,
      message: pushMessage(world, title, (world.venue(stadium_id) ?? refuse('场馆不存在')).id),
    };
  }),
  'GET notification/by-uni-md5': (call) => {
    requireFields(call.params, 'uni_md5');
    const notification =
      pushedNotifications(call.world).get(call.params.uni_md5) ?? refuse('消息不存在', 404);
    venueOf({ ...call, params: notification });
    return notification;
  },
  'POST stadium-online-progress/give-up-status': (call) => {
    requireFields(call.params, 'status');
    venueOf(call).give_up_status = Number(call.params.status);
  },
  'POST stadium-enter-apply/update-cooperate-sign-ways': (call) => {
    requireFields(call.params, 'id', 'cooperate_sign_ways');
    const { id, cooperate_sign_ways } = call.params;
    const venue = call.world.venues.find(({ apply_id }) => apply_id === Number(id)) ?? refuse('申请不存在');
    venueOf({ ...call, params: { stadium_id: venue.id } }).cooperate_sign_ways = Number(cooperate_sign_ways);
  },
};
