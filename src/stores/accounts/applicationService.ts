import { get, post, typedParams } from 'kovan-util/service';
import type { ContactApplyForm } from '../apply/ContactFormBase';
import type { Registration } from '../external/authRegister';
import type { FirstLoginFields } from '../people/firstLogin';

export interface ApplyResult {
  message?: string;
  customer_mobile?: string;
  /** 2 if the manager should call customer service, whose number is `mobile`. */
  type?: number | string;
  mobile?: string;
  stadium_manager_record?: { id?: number };
}

export interface InviteRequest extends ContactApplyForm {
  phone: string;
  guard: string;
  addr: string;
  stadium_user_id?: number;
  mobile?: string;
  is_invite?: number;
}

/** Requests to join the platform or to enter its demo venue. */
export const applicationService = {
  postApplyStadiumManager: post(
    'stadium-manager/save',
    typedParams<Registration | FirstLoginFields>,
  ).returns<ApplyResult | null>(),
  postLoginByInviteCode: post('stadium-user/login-by-invitecode', { mobile: '', invite_code: '' }).returns<{
    token: string;
  }>(),
  /**
   * Resolves to 0 if the manager hasn't applied for an invitation code, 1 while the application is under
   * review, 2 once the code has been sent.
   */
  getInviteState: get('stadium-manager/invite').returns<number | string>(),
  postInfo: post('stadium-manager/save-info', typedParams<InviteRequest>).returns<ApplyResult | null>(),
};
