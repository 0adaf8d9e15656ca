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
import { type Call, need, type Routes, refuse } from '../types';
import { part, type World } from '../world';
import { isAI, venueOf } from './venue';
import { applicationOf, ofVenue } from './venue/application';

/** What a manager has sent, by the person. */
const sent = part(() => new Map<number, StoredApplication>());

/** By the person: the short application, and what isn't handed in yet. */
const signed = part(() => new Map<number, object>());
const drafts = part(() => new Map<string, object>());

const draftKey = ({ user, params }: Call) => [user.id, params.manager_record_id, params.tag].join();

/** Who has confirmed the rules of an AI venue, by venue. */
const aiSigned = part(() => new Map<number, object>());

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
  need(params, 'stadium_name', 'stadium_phone', 'stadium_addr', 'business_units', 'bank_card_no');
  const { id = world.nextId() } = sent(world).get(user.id) ?? {};
  // Only the platform waives something.
  const own = Object.entries(params).filter(([name]) => !name.startsWith('ignore_'));
  sent(world).set(user.id, { ...Object.fromEntries(own), id, apply_status: 1 });
}

const steps = checklist.map(({ code }) => code);

/** By the venue's id: what has been told of its steps. */
const progress = part(() => new Map<number, Record<string, number>>());

export function markStep({ world }: Call, { id }: VenueSeed, code: string, status: number) {
  progress(world).set(id, { ...progress(world).get(id), [code]: status });
}

function progressOf(call: Call) {
  const venue = venueOf(call);
  const told = progress(call.world).get(venue.id) ?? {};
  const known: Record<string, number> = {
    [BOOKING_INFO_STATUS]: ofVenue(call.world.prices, venue).length ? 1 : 0,
    GIVE_UP_UPGRADE_AI_STADIUM: venue.give_up_status ?? -2,
    ...told,
  };
  return [...new Set([...steps, ...Object.keys(known)])].map((code) => ({ code, status: known[code] ?? 0 }));
}

export const online: Routes = {
  'GET stadium-enter-apply/current': (call) => {
    const own = sent(call.world).get(call.user.id);
    if (own) return own;
    const venue = latestVenue(call);
    return venue
      ? { ...applicationFor(call.world, venue), cooperate_sign_ways: venue.cooperate_sign_ways }
      : null;
  },
  'POST stadium-enter-apply/add': save,
  'POST stadium-enter-apply/update': (call) => {
    need(call.params, 'id');
    save(call);
  },

  'GET stadium-enter-apply/get-cache': (call) => drafts(call.world).get(draftKey(call)) ?? null,
  'POST stadium-enter-apply/set-cache': (call) => {
    need(call.params, 'manager_record_id', 'tag', 'data');
    drafts(call.world).set(draftKey(call), call.params.data);
  },
  'GET stadium-manager/info-record': (call) => applicationFor(call.world, venueOf(call)),
  'GET stadium-manager-sign-record/info': ({ world, user }) => signed(world).get(user.id) ?? null,
  'POST stadium-manager-sign-record/add': ({ world, user, params }) => {
    need(params, 'apply_id', 'stadium_name', 'stadium_addr');
    const record = { ...params, id: world.nextId() };
    signed(world).set(user.id, record);
    return record;
  },

  'GET stadium-online-progress/info': progressOf,
  'POST stadium-online-progress/update-status': (call) => {
    need(call.params, 'code', 'status');
    if (!steps.includes(call.params.code)) refuse('参数错误：code');
    markStep(call, venueOf(call), call.params.code, Number(call.params.status));
  },
  'POST stadium-online-progress/stadium-signing-status': (call) => {
    need(call.params, 'status');
    markStep(call, venueOf(call), STADIUM_SIGNING_STATUS, Number(call.params.status));
  },
  'POST stadium-online-progress/stadium-preview-status': (call) => {
    need(call.params, 'status');
    markStep(call, venueOf(call), STADIUM_PREVIEW_CODE, Number(call.params.status));
  },
  'GET stadium-manager-sign-record/find-ai': (call) =>
    aiSigned(call.world).get(venueOf(call).id) ?? refuse('尚未签约'),
  'POST stadium-manager-sign-record/add-ai': (call) => {
    need(call.params, 'face_video');
    const record = { id: call.world.nextId(), face_video: call.params.face_video };
    aiSigned(call.world).set(venueOf(call).id, record);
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
