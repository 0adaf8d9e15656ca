import type { RejectionMarks } from '../../../src/stores/apply/ErrorModel';
import { inviteCode } from '../../data/people';
import { draft, type VenueSeed } from '../../data/venues';
import { stamp } from '../../replies';
import { type Call, Refusal, type Routes, refuse, requireFields } from '../../types';
import { perWorld, type World } from '../../world';
import { venueOf } from '.';
import { paperProblems, papersOf } from './qualification';

const emptyStadium = {
  stadium_phone: '',
  stadium_create_date: '',
  guard: '',
  sex: 0,
  phone: '',
  enter_code: '',
  enter_mobile: '',
};

/** The parts of an application that aren't in the venue's own record. */
interface Application {
  stadium: Record<string, unknown>;
  /** Whether the venue offers membership cards: 1 or 0, or -1 until the manager has answered. */
  has_vip: number;
  sign_agree: { agree_time?: string } | null;
  video: { sign_video_duration: number; sign_video_thumb: string; sign_video_time: string };
  /** Why the platform refused the signing video. Empty if it didn't. */
  sign_video: string;
  submissionTimes: string[];
}

export const refusedVideo = '视频声音太小，请重新录制';
const noVideo = { sign_video_duration: 0, sign_video_thumb: '', sign_video_time: '' };

const applications = perWorld(() => new Map<number, Application>());

function initialApplication(
  world: World,
  { id, staff, status, apply_status, order_online_time }: VenueSeed,
): Application {
  if (!status)
    return {
      stadium: emptyStadium,
      has_vip: -1,
      sign_agree: null,
      video: noVideo,
      sign_video: '',
      submissionTimes: [],
    };
  const manager = world.users.find((user) => user.id === staff[0]?.user);
  const stadium = {
    ...emptyStadium,
    stadium_phone: `010-64780${id}`,
    stadium_create_date: '2018-09-01',
    guard: manager?.name ?? '',
    sex: manager?.sex ?? 0,
    phone: manager?.mobile ?? '',
  };
  return {
    stadium,
    has_vip: 1,
    sign_agree: { agree_time: order_online_time },
    video: { ...noVideo, sign_video_duration: 21, sign_video_time: order_online_time },
    sign_video: apply_status === 3 ? refusedVideo : '',
    submissionTimes: apply_status ? [order_online_time] : [],
  };
}

export function applicationOf(world: World, venue: VenueSeed): Application {
  const all = applications(world);
  if (!all.has(venue.id)) all.set(venue.id, structuredClone(initialApplication(world, venue)));
  return all.get(venue.id)!;
}

export const ofVenue = <Row extends { stadium_id: number }>(rows: Row[], venue: VenueSeed) =>
  rows.filter(({ stadium_id }) => stadium_id === venue.id);

/** Returns the venue that the user has started to create, or a new one. */
function draftVenueOf({ world, user }: Call): VenueSeed {
  if (user.isSub) refuse('子账号不能创建场馆');
  const existing = world.venues.find(({ status, staff }) => !status && staff[0]?.user === user.id);
  if (existing) return existing;
  const venue = draft(world.nextId(), user.id);
  world.venues.push(venue);
  return venue;
}

/**
 * Returns the application, with a field for each page. A page that was never saved is empty: `{}` for some
 * pages and `[]` for others, as on the real servers.
 */
function record(call: Call) {
  const { world } = call;
  const venue = Number(call.params.stadium_id) ? venueOf(call) : draftVenueOf(call);
  const { id: stadium_id, province_id, city_id, county_id, apply_status, ground_count, is_half_time } = venue;
  const { stadium, has_vip, sign_agree, video, sign_video } = applicationOf(world, venue);
  const { qualification, marks } = papersOf(world, venue);
  const sign_video_url = venue.detail.sign_video ?? '';
  const stadium_prices = ofVenue(world.prices, venue);
  const hasBusinessInfo = has_vip >= 0 || ground_count > 0 || stadium_prices.length > 0;
  const hasPapers = Object.values(qualification).some((value) => value && String(value));
  const isRefused = sign_video !== '' || Object.values(marks).some(Boolean);
  return {
    stadium: {
      ...stadium,
      stadium_id,
      province_id,
      city_id,
      county_id,
      apply_status,
      stadium_name: venue.name,
      stadium_addr: venue.addr,
    },
    business: hasBusinessInfo
      ? {
          stadium_id,
          has_vip,
          ground_count,
          is_half_time,
          grounds: ofVenue(world.grounds, venue),
          stadium_prices,
        }
      : {},
    qualification: hasPapers ? qualification : {},
    agree: sign_agree || sign_video_url ? { sign_video_url, ...video, sign_agree } : [],
    verified: isRefused ? { qualification: marks, sign_video } : [],
  };
}

/**
 * Returns the venue. Refuses the request once the application is approved: the manager can't change it any
 * more.
 */
export function applicantVenue(call: Call): VenueSeed {
  const venue = venueOf(call);
  return venue.apply_status === 2 ? refuse('场馆已通过审核，请在场馆管理中修改') : venue;
}

/**
 * Returns a field that the request has to contain, though it may be empty: applications can be saved before
 * they are complete.
 */
export const textOf = ({ params }: Call, field: string): string =>
  params[field] ?? refuse(`参数错误：缺少 ${field}`);

function saveStadium(call: Call) {
  requireFields(call.params, 'stadium_id', 'is_online');
  const venue = applicantVenue(call);
  const code = textOf(call, 'enter_code');
  if (code && code !== inviteCode) refuse('您的邀请码有误');
  venue.name = textOf(call, 'stadium_name');
  venue.addr = textOf(call, 'stadium_addr');
  venue.phone = textOf(call, 'stadium_phone');
  for (const field of ['province_id', 'city_id', 'county_id']) venue[field] = Number(textOf(call, field));
  const { stadium } = applicationOf(call.world, venue);
  for (const field of Object.keys(emptyStadium)) stadium[field] = textOf(call, field);
  stadium.sex = Number(stadium.sex);
}

function saveAgreement(call: Call) {
  const {
    sign_agree,
    step,
    sign_video_url: url = '',
    sign_video_duration,
    sign_video_thumb = '',
  } = call.params;
  requireFields(call.params, 'sign_agree', 'step');
  const venue = venueOf(call);
  const { detail } = venue;
  const application = applicationOf(call.world, venue);
  if (Number(step) && !url) refuse('请先录制签约视频');
  if (url !== detail.sign_video) {
    const sign_video_time = url && stamp();
    application.video = {
      sign_video_duration: Number(sign_video_duration),
      sign_video_thumb,
      sign_video_time,
    };
    application.sign_video = '';
  }
  detail.sign_video = url;
  // The video is the signature: without one, the agreement gets no `agree_time`.
  const signed = url && { agree_time: stamp() };
  application.sign_agree = Number(sign_agree) ? { ...signed, ...application.sign_agree } : null;
}

/** Returns what is missing before the platform can review the application, by page. */
export function applicationProblems(world: World, venue: VenueSeed): RejectionMarks {
  const { stadium, has_vip, sign_agree, sign_video } = applicationOf(world, venue);
  const { enter_code, enter_mobile: _, ...requiredFields } = stadium;
  const isStadiumComplete = [venue.name, venue.addr, venue.county_id, ...Object.values(requiredFields)].every(
    Boolean,
  );
  const isPriced = ofVenue(world.prices, venue).some(({ grounds }) => grounds.length);
  const { qualification } = papersOf(world, venue);
  const papers = enter_code || qualification.qualification_ignore ? {} : paperProblems(world, venue);
  return {
    ...(!isStadiumComplete && { stadium: '场馆信息填写不完整' }),
    ...((!isPriced || has_vip < 0) && { business: '营业信息填写不完整' }),
    ...(Object.keys(papers).length && { qualification: papers }),
    ...((!sign_agree || !venue.detail.sign_video || sign_video) && { agree: '请先完成视频签约' }),
  };
}

const logOf = ({ submissionTimes }: Application) => ({
  submit_dates: submissionTimes.map((value, index) => ({ label: index ? '再次提交' : '提交时间', value })),
});

function submit(call: Call) {
  requireFields(call.params, 'stadium_id', 'qualification_ignore');
  const venue = applicantVenue(call);
  const problems = applicationProblems(call.world, venue);
  if (Object.keys(problems).length) throw new Refusal('申请信息填写不完整', 400, problems);
  const application = applicationOf(call.world, venue);
  application.submissionTimes.push(stamp());
  Object.assign(venue, { apply_status: 1, apply_stage: 1 });
  return logOf(application);
}

/**
 * Requests the installation of the robots, once the venue has a broadband line for them. Refuses the request
 * until the application has passed its review. A repeated request succeeds.
 */
function requestInstallation(call: Call) {
  requireFields(call.params, 'stadium_id');
  const venue = applicantVenue(call);
  if (venue.apply_stage < 2) refuse('申请还在审核中');
  venue.apply_stage = 3;
}

export const application: Routes = {
  'GET stadium-enter-manage/info': record,
  'POST stadium-enter-manage/add-stadium': saveStadium,
  'POST stadium-enter-manage/add-stadium-sign-agree': saveAgreement,
  'POST stadium-enter-manage/submit': submit,
  'POST stadium-enter-manage/submit-log': (call) => {
    const application = applicationOf(call.world, venueOf(call));
    return application.submissionTimes.length ? logOf(application) : {};
  },
  'GET stadium/check-apply-stage': (call) => venueOf(call).apply_stage,
  'POST stadium-enter-manage/apply-install-ai': requestInstallation,
  'GET stadium/search-audit': () => null,
};
