import { fields, get, post } from 'kovan-util/service';
import type { ContactApplyForm } from '../apply/ContactFormBase';
import type { Registration } from '../kept/authRegister';
import type { FirstLoginFields } from '../people/firstLogin';

export interface Applied {
  message?: string;
  customer_mobile?: string;
  /** 2: customer service goes on with the application, under `mobile`. */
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

/** What a manager sends to enter the platform, or its demo venue. */
export const applicationService = {
  postApplyStadiumManager: post(
    'stadium-manager/save',
    fields<Registration | FirstLoginFields>,
  ).gives<Applied | null>(),
  postLoginByInviteCode: post('stadium-user/login-by-invitecode', { mobile: '', invite_code: '' }).gives<{
    token: string;
  }>(),
  /** 0 not applied, 1 under review, 2 the code has been sent. */
  getInviteState: get('stadium-manager/invite').gives<number | string>(),
  postInfo: post('stadium-manager/save-info', fields<InviteRequest>).gives<Applied | null>(),
};
