import type { StoredApplication } from '../../src/stores/apply/form/formService';
import {
  BOOKING_INFO_STATUS,
  checklist,
  STADIUM_PREVIEW_CODE,
  STADIUM_SIGNING_STATUS,
} from '../../src/stores/online/checklist';
import type { ProgressEntry } from '../../src/stores/online/onlineService';
import type { VenueSeed } from '../data/venues';
import { stamp } from '../replies';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld, type World } from '../world';
import { isAI, venueOf } from './venue';
import { applicationOf, ofVenue } from './venue/application';

/** The application that each manager has sent, by user id. */
const applications = perWorld(() => new Map<number, StoredApplication>());

/** Short applications, by user id. */
const shortApplications = perWorld(() => new Map<number, object>());
const applicationDrafts = perWorld(() => new Map<string, object>());

const draftKey = ({ user, params }: Call) => [user.id, params.manager_record_id, params.tag].join();

/** The confirmations of the rules for AI venues, by venue id. */
const aiConfirmations = perWorld(() => new Map<number, object>());

const latestVenue = ({ world, user }: Call) =>
  world.venues.findLast(({ staff }) => staff.some((one) => one.user === user.id && one.role_id === 2));

function applicationFor(world: World, venue: VenueSeed): StoredApplication {
  const { stadium } = applicationOf(world, venue);
  const { apply_id: id, apply_status, province_id, city_id, county_id, ground_count, detail } = venue;
  return {
    id,
    apply_status,
    province_id,
    city_id,
    county_id,
    ground_count,
    stadium_name: venue.name,
    stadium_phone: stadium.stadium_phone,
    stadium_addr: venue.addr,
    business_units: `北京${venue.name}有限公司`,
    legal_representative: stadium.guard,
    legal_phone: stadium.phone,
    principal_name: stadium.guard,
    principal_phone: stadium.phone,
    principal_identity_card_pic_positive: detail.principal_identity_card_pic_positive,
    principal_identity_card_pic_contrary: detail.principal_identity_card_pic_contrary,
    other_order_ways: '电话、现场订场',
    ground_height: '8,11.5',
    monthly_avg_earning: 12_000_000,
    tags: JSON.stringify(venue.tags),
    price_desc: null,
  };
}

function save(call: Call) {
  const { world, user, params } = call;
  requireFields(params, 'stadium_name', 'stadium_phone', 'stadium_addr', 'business_units', 'bank_card_no');
  const { id = world.nextId() } = applications(world).get(user.id) ?? {};
  // Drops the `ignore_` fields: only the platform may waive a requirement.
  const fields = Object.entries(params).filter(([name]) => !name.startsWith('ignore_'));
  applications(world).set(user.id, { ...Object.fromEntries(fields), id, apply_status: 1 });
}

const steps = checklist.map(({ code }) => code);

/** Reported status of each step, by venue id. */
const progress = perWorld(() => new Map<number, Record<string, number>>());

export function markStep({ world }: Call, { id }: VenueSeed, code: string, status: number) {
  progress(world).set(id, { ...progress(world).get(id), [code]: status });
}

function progressOf(call: Call) {
  const venue = venueOf(call);
  const reported = progress(call.world).get(venue.id) ?? {};
  const statuses: Record<string, number> = {
    [BOOKING_INFO_STATUS]: ofVenue(call.world.prices, venue).length ? 1 : 0,
    GIVE_UP_UPGRADE_AI_STADIUM: venue.give_up_status ?? -2,
    ...reported,
  };
  return [...new Set([...steps, ...Object.keys(statuses)])].map((code) => ({
    code,
    status: statuses[code] ?? 0,
  }));
}

export const online: Routes = {
  'GET stadium-enter-apply/current': (call) => {
    const application = applications(call.world).get(call.user.id);
    if (application) return application;
    const venue = latestVenue(call);
    return venue
      ? { ...applicationFor(call.world, venue), cooperate_sign_ways: venue.cooperate_sign_ways }
      : null;
  },
  'POST stadium-enter-apply/add': save,
  'POST stadium-enter-apply/update': (call) => {
    requireFields(call.params, 'id');
    save(call);
  },

  'GET stadium-enter-apply/get-cache': (call) => applicationDrafts(call.world).get(draftKey(call)) ?? null,
  'POST stadium-enter-apply/set-cache': (call) => {
    requireFields(call.params, 'manager_record_id', 'tag', 'data');
    applicationDrafts(call.world).set(draftKey(call), call.params.data);
  },
  'GET stadium-manager/info-record': (call) => applicationFor(call.world, venueOf(call)),
  'GET stadium-manager-sign-record/info': ({ world, user }) => shortApplications(world).get(user.id) ?? null,
  'POST stadium-manager-sign-record/add': ({ world, user, params }) => {
    requireFields(params, 'apply_id', 'stadium_name', 'stadium_addr');
    const record = { ...params, id: world.nextId() };
    shortApplications(world).set(user.id, record);
    return record;
  },

  'GET stadium-online-progress/info': progressOf,
  'POST stadium-online-progress/update-status': (call) => {
    requireFields(call.params, 'code', 'status');
    if (!steps.includes(call.params.code)) refuse('参数错误：code');
    markStep(call, venueOf(call), call.params.code, Number(call.params.status));
  },
  'POST stadium-online-progress/stadium-signing-status': (call) => {
    requireFields(call.params, 'status');
    markStep(call, venueOf(call), STADIUM_SIGNING_STATUS, Number(call.params.status));
  },
  'POST stadium-online-progress/stadium-preview-status': (call) => {
    requireFields(call.params, 'status');
    markStep(call, venueOf(call), STADIUM_PREVIEW_CODE, Number(call.params.status));
  },
  'GET stadium-manager-sign-record/find-ai': (call) =>
    aiConfirmations(call.world).get(venueOf(call).id) ?? refuse('尚未签约'),
  'POST stadium-manager-sign-record/add-ai': (call) => {
    requireFields(call.params, 'face_video');
    const record = { id: call.world.nextId(), face_video: call.params.face_video };
    aiConfirmations(call.world).set(venueOf(call).id, record);
    return record;
  },
  'POST stadium/order-online': (call) => {
    const venue = venueOf(call);
    if (isAI(call)) refuse('场馆已上线');
    const isOpen = ({ code, status }: ProgressEntry) =>
      steps.includes(code) && code !== STADIUM_SIGNING_STATUS && !status;
    if (progressOf(call).some(isOpen)) refuse('请先完成场馆设置');
    Object.assign(venue, { online_status: 6, order_online_time: stamp() });
  },
  'POST stadium/sure-info': (call) => void Object.assign(venueOf(call), { sure_status: 1 }),
  'POST stadium/ai-online': (call) => void Object.assign(venueOf(call), { online_status: 14 }),
};
