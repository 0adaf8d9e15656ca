import { settings } from 'kovan-util/settings';
import { VIDEO_SIGNED_AGREEMENT_CODES } from '../../../src/stores/venue/agreementCodes';
import { builtInTags } from '../../../src/stores/venue/tags';
import { agreements } from '../../data/agreements';
import type { VenueSeed } from '../../data/venues';
import { stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld, type World } from '../../world';

export const agreementsOf = perWorld(() => structuredClone(agreements));
const changeRequests = perWorld((): object[] => []);

/** Returns the venue that the request is about. Refuses users who don't work there. */
export function venueOf({ world, params, user }: Call): VenueSeed {
  const venue = world.venue(params.stadium_id) ?? refuse('场馆不存在');
  return venue.staff.some((one) => one.user === user.id) ? venue : refuse('您没有该场馆的权限');
}

export const permissionKeysOf = ({ permissions = '' }: VenueSeed['staff'][number]) =>
  permissions.split(/, ?/);

/**
 * Like `venueOf`, but also refuses staff without the permission `key`. The app's own check isn't enough, as
 * its copy of their permissions may be out of date.
 */
export function venueWithPermission(call: Call, key: string): VenueSeed {
  const venue = venueOf(call);
  const hasPermission = venue.staff.some(
    (one) => one.user === call.user.id && permissionKeysOf(one).includes(key),
  );
  return hasPermission || !call.user.isSub ? venue : refuse('没有该操作的权限，请联系馆长', 403);
}

/**
 * Whether the venue runs as an AI venue. `online_status` is a sum of flags, of which this one, 8, is the
 * highest.
 */
export const isAI = (call: Call) => venueOf(call).online_status >= 8;

/** Returns a venue as the servers send it to a user in the given role. */
function recordOf({ staff, detail, ...venue }: VenueSeed, user: number, role?: number) {
  const roles = staff.filter((one) => one.user === user);
  const { role_id, role_name } = roles.find((one) => one.role_id === role) ?? roles[0]!;
  return { phone: `010-64780${venue.id}`, ...venue, role_id, role_name };
}

const agreementRows = (call: Call) => {
  const venue = venueOf(call);
  return agreementsOf(call.world).filter(
    ({ stadium_id, cate_type }) =>
      stadium_id === venue.id && cate_type === (Number(call.params.cate_type) || 0),
  );
};

export const agree = (row: { is_new: number; agree_time: string }) =>
  Object.assign(row, { is_new: 0, agree_time: stamp() });

const venuesOf = (world: World, user: number) =>
  world.venues.flatMap((venue) =>
    venue.staff.filter((one) => one.user === user).map((role) => ({ venue, role })),
  );

export const venue: Routes = {
  'GET stadium/list': ({ world, user }) =>
    venuesOf(world, user.id).map(({ venue, role }) => ({
      ...recordOf(venue, user.id, role.role_id),
      stadium_detail: venue.detail,
    })),
  'GET stadium/info': (call) => {
    const found = venueOf(call);
    return { ...recordOf(found, call.user.id, Number(call.params.role_id)), detail: found.detail };
  },
  'GET stadium/business-clock': (call) => {
    const { business_clock_start, business_clock_end } = venueOf(call);
    return { clock_start: business_clock_start, clock_end: business_clock_end };
  },
  'POST stadium-clock-change-apply/add': (call) => {
    requireFields(call.params, 'clock_start', 'clock_end');
    const { id } = venueOf(call);
    const [start, end] = [Number(call.params.clock_start), Number(call.params.clock_end)];
    if (!(start >= 0 && end <= 24 && start < end)) refuse('营业时间错误');
    changeRequests(call.world).push({ stadium_id: id, start, end });
  },
  'POST stadium-setting/save': (call) => {
    requireFields(call.params, 'setting_rule');
    const found = venueOf(call);
    found.stadium_setting_rule = { ...found.stadium_setting_rule, ...JSON.parse(call.params.setting_rule) };
  },
  'POST stadium-enter-apply/audit-identity': ({ params }) => requireFields(params, 'pic_url', 'is_front'),

  'GET agreement/list': agreementRows,
  'POST agreement/agree-all': (call) => {
    for (const row of agreementRows(call))
      if (row.is_new && !VIDEO_SIGNED_AGREEMENT_CODES.includes(row.agreement_code)) agree(row);
  },
  'GET agreement/video': (call) => {
    const { detail } = venueOf(call);
    const address = (name: string) => `${settings.commonBucketHost}/videos/${name}.mp4`;
    return {
      ...(detail.sign_video && { sign_video: address('sign') }),
      ...(isAI(call) && {
        ai_sign_video: address('ai-sign'),
        ai_check_accept_video: address('accept'),
      }),
    };
  },

  'GET stadium-ground/list': (call) => {
    const { id } = venueOf(call);
    return call.world.grounds.filter(({ stadium_id }) => stadium_id === id);
  },
  'GET stadium-ground/show-list-for-time': (call) => {
    const { business_clock_start: from, business_clock_end: to } = venueOf(call);
    return Object.fromEntries(
      Array.from({ length: 24 }, (_, hour) => [hour, Number(hour >= from && hour < to)]),
    );
  },
  'GET stadium-ground/not-business-time': (call) => {
    const { id } = venueOf(call);
    return call.world.closures.filter(({ stadium_id }) => stadium_id === id);
  },

  'GET tag/list': ({ world }) =>
    builtInTags.map((tag) => ({
      ...tag,
      use_count: world.venues.filter(({ tags }) => tags.includes(tag.id)).length,
    })),
};
