import { get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** A short application, signed on video. */
export interface JoinSignForm {
  stadium_name: string;
  stadium_addr: string;
  /** In the manager's own words. */
  price_desc: string;
  business_license: string;
  business_license_full_url: string;
  video_url: string;
  face_video: string;
  stadium_manager_id: number;
  /** The page that shows. */
  step: number;
  agree: boolean;
  /** The manager hasn't come back from a later page yet. */
  is_first: boolean;
}

const draft = { manager_record_id: 0, tag: '' };

/** What the servers keep of a manager's way onto the platform. */
export const applyRecordApi = {
  postStadumManagerSign: post('stadium-manager-sign-record/add', (apply_id: number, form: JoinSignForm) => ({
    apply_id,
    ...form,
  })).gives<object | null>(),
  getStadiumManagerSignInfo: get('stadium-manager-sign-record/info').gives<JoinSignForm | null>(),
  getApplyRecordInfo: get('stadium-manager/info-record', ofVenue, { confidential: true }).gives<
    object | null
  >(),
  /** An application that isn't handed in yet, page by page. */
  getApplyTempData: get('stadium-enter-apply/get-cache', draft).gives<object | null>(),
  postApplyTempData: post('stadium-enter-apply/set-cache', { ...draft, data: {} }),
};
