import { get, post, typedParams } from 'kovan-util/service';
import type { BusinessInfo, GroundEntry } from '../venue/business/types';
import { venueParams } from '../venueParams';
import type { Agree } from './AgreeModel';
import type { RejectionMarks } from './ErrorModel';
import type { Qualification } from './QualificationModel';
import type { StadiumInfo } from './StadiumInfoModel';

/** A venue's application as it is saved, page by page. */
export interface EnterManageInfo {
  stadium?: StadiumInfo;
  /** Prices are in fen. */
  business?: BusinessInfo;
  qualification?: Qualification;
  agree?: Agree;
  verified?: RejectionMarks;
}

export interface SubmitLog {
  submit_dates?: { label: string; value: string }[];
}

/** Where courts and prices are saved: in a venue's application or directly in the venue. */
export type SaveTarget = 'stadium-enter-manage' | 'stadium';

export const applyService = {
  /**
   * Checks whether the venue may do `action` now. Rejects if not, and the error may contain a dialog to show.
   */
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
  }).returns<EnterManageInfo | null>(),
  /**
   * Saves the first page of a venue's application form. The request also contains all other fields of the
   * page's record.
   */
  postAddStadiumInfo: post(
    'stadium-enter-manage/add-stadium',
    typedParams<StadiumInfo & { is_online: number }>,
  ),
  postAddStadiumGround: (host: SaveTarget) =>
    post(`${host}/add-stadium-ground`, { stadium_id: 0, grounds: '', is_online: 0 }).returns<
      GroundEntry[] | null
    >(),
  postAddStadiumBusiness: (host: SaveTarget) =>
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
  /** Submits a venue's application. If it is refused, the error's `data` has the reasons. */
  postAddStadiumSubmit: post('stadium-enter-manage/submit', {
    stadium_id: 0,
    qualification_ignore: 0,
  }).returns<SubmitLog | null>(),
  /** Saves the picture if it is legible. Rejects otherwise. */
  postCheckPicture: post('stadium-enter-manage/check-pic', { stadium_id: 0, type: 0, path: '' }),
  postAddAttachment: post('stadium-enter-manage/add-attachment', { stadium_id: 0, urls: '' }),
  postDelAttachment: post('stadium-enter-manage/del-attachment', { stadium_id: 0, urls: '' }),
  /**
   * Loads the text that the manager reads aloud in the video. `video_type` says what the manager signs: the
   * application to join the platform (0), the investment agreement (1), or the acceptance of the building
   * work (2).
   */
  getSignVideoContent: get('stadium-enter-manage/sign-video-content', {
    stadium_id: 0,
    video_type: 0,
    is_resign: 0,
    version: 2,
  }).returns<{ content?: string } | null>(),
  /** Records that the manager has been informed that the venue is online. */
  postStadiumOnlineIsRead: post('stadium/online-is-read', { stadium_id: 0, retryTime: 3 }),
  /**
   * Resolves to the stage of the venue's application: under review (1), the venue needs a broadband line for
   * its robots (2), or engineers will come to install the robots (3).
   */
  getApplyStage: get('stadium/check-apply-stage', venueParams).returns<number>(),
  postApplyInstall: post('stadium-enter-manage/apply-install-ai', venueParams),
  /** Tells the servers that there is a manager without a venue. The response isn't used. */
  getSearchAudit: get('stadium/search-audit'),
  getStadiumSubmitLog: post('stadium-enter-manage/submit-log', venueParams).returns<SubmitLog | null>(),
};
