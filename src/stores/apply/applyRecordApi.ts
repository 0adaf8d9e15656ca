import { get, post } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** Short form of a venue's application to join the platform. The manager signs it on video. */
export interface JoinSignForm {
  stadium_name: string;
  stadium_addr: string;
  /** Court prices, in the manager's own words. */
  price_desc: string;
  business_license: string;
  business_license_full_url: string;
  video_url: string;
  face_video: string;
  stadium_manager_id: number;
  /** Number of the current page. */
  step: number;
  agree: boolean;
  /** False once the manager has gone back from a later page. */
  is_first: boolean;
}

const draft = { manager_record_id: 0, tag: '' };

/** Requests that load and save the records of a manager who is joining the platform. */
export const applyRecordApi = {
  postStadumManagerSign: post('stadium-manager-sign-record/add', (apply_id: number, form: JoinSignForm) => ({
    apply_id,
    ...form,
  })).returns<object | null>(),
  getStadiumManagerSignInfo: get('stadium-manager-sign-record/info').returns<JoinSignForm | null>(),
  getApplyRecordInfo: get('stadium-manager/info-record', venueParams, { confidential: true }).returns<
    object | null
  >(),
  /** Loads one page of the draft of a manager's application. */
  getApplyTempData: get('stadium-enter-apply/get-cache', draft).returns<object | null>(),
  postApplyTempData: post('stadium-enter-apply/set-cache', { ...draft, data: {} }),
};
