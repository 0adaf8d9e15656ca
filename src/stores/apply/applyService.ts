import { fields, get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';
import type { BusinessInfo, GroundEntry } from '../venue/business/types';
import type { Agree } from './AgreeModel';
import type { RejectionMarks } from './ErrorModel';
import type { Qualification } from './QualificationModel';
import type { StadiumInfo } from './StadiumInfoModel';

/** A venue's application as it is saved, page by page. */
export interface EnterManageInfo {
  stadium?: StadiumInfo;
  /** Its prices are fen. */
  business?: BusinessInfo;
  qualification?: Qualification;
  agree?: Agree;
  verified?: RejectionMarks;
}

export interface SubmitLog {
  submit_dates?: { label: string; value: string }[];
}

/** Grounds and prices are saved into the application, or into the venue that is open for business. */
export type Host = 'stadium-enter-manage' | 'stadium';

export const applyService = {
  /** Succeeds when the venue may do that now; a refusal may carry a dialog. */
  postCheckOp: post(
    'appmodules/check-op',
    (path: string | string[], action: string, about: { stadium_id?: number; vip_id?: number } = {}) => ({
      path: [path].flat().join(','),
      action,
      ...about,
    }),
  ),
  getStadiumInfo: get('stadium-enter-manage/info', {
    stadium_id: 0,
    init: 0,
    is_create: 0,
  }).gives<EnterManageInfo | null>(),
  /** The first page, with whatever else the record holds. */
  postAddStadiumInfo: post('stadium-enter-manage/add-stadium', fields<StadiumInfo & { is_online: number }>),
  postAddStadiumGround: (host: Host) =>
    post(`${host}/add-stadium-ground`, { stadium_id: 0, grounds: '', is_online: 0 }).gives<
      GroundEntry[] | null
    >(),
  postAddStadiumBusiness: (host: Host) =>
    post(`${host}/add-stadium-business`, {
      stadium_id: 0,
      has_vip: 0,
      ground_count: 0 as number | string,
      is_half_time: 0,
      stadium_prices: '',
      is_online: 0,
    }),
  postAddStadiumQualification: post('stadium-enter-manage/add-stadium-qualification', {
    stadium_id: 0,
    business_license_pic: '',
    principal_identity_card_pic_contrary: '',
    principal_identity_card_pic_positive: '',
    principal_identity_card_person_pic: '',
    qualification_ignore: 0,
  }),
  postAddStadiumSignAgree: post('stadium-enter-manage/add-stadium-sign-agree', {
    stadium_id: 0,
    sign_agree: 0,
    sign_video_url: '',
    sign_video_duration: 0 as number | string,
    sign_video_thumb: '',
    step: 0,
  }),
  /** Hands the application in. A refusal carries its marks as `data`. */
  postAddStadiumSubmit: post('stadium-enter-manage/submit', {
    stadium_id: 0,
    qualification_ignore: 0,
  }).gives<SubmitLog | null>(),
  /** Keeps the picture and succeeds when it can be read. */
  postCheckPicture: post('stadium-enter-manage/check-pic', { stadium_id: 0, type: 0, path: '' }),
  postAddAttachment: post('stadium-enter-manage/add-attachment', { stadium_id: 0, urls: '' }),
  postDelAttachment: post('stadium-enter-manage/del-attachment', { stadium_id: 0, urls: '' }),
  /** What the manager reads aloud on the video; its type is that of the signing. */
  getSignVideoContent: get('stadium-enter-manage/sign-video-content', {
    stadium_id: 0,
    video_type: 0,
    is_resign: 0,
    version: 2,
  }).gives<{ content?: string } | null>(),
  /** The manager knows now that the venue is online. */
  postStadiumOnlineIsRead: post('stadium/online-is-read', { stadium_id: 0, retryTime: 3 }),
  /** 1 under review, 2 the venue needs a line for its robots, 3 the engineers come. */
  getApplyStage: get('stadium/check-apply-stage', ofVenue).gives<number>(),
  postApplyInstall: post('stadium-enter-manage/apply-install-ai', ofVenue),
  /** Only whether it succeeds counts. */
  getSearchAudit: get('stadium/search-audit'),
  getStadiumSubmitLog: post('stadium-enter-manage/submit-log', ofVenue).gives<SubmitLog | null>(),
};
