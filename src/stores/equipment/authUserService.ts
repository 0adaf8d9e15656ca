import type { ApiOptions } from 'kovan-util/api';
import { get, post, typedParams } from 'kovan-util/service';

/** Details that the manager enters about a person who may enter while the venue is unattended. */
export interface AuthUserFields {
  mobile: string;
  username: string;
  /** Last day on which the person may enter. */
  effect_time_end: string;
  /** Storage path of the photo, in the private bucket. */
  face_photo: string;
  remark: string;
}

export interface StadiumAuthUser extends AuthUserFields {
  id: number;
  /** Content of the QR code that opens the door. Not every venue has one. */
  user_qr?: string;
}

export const authUserPageSize = 10;

/** Emitted when a person who may enter the unattended venue has been added, changed or removed. */
export const personsEvent = 'onAuthUsersChanged';

const options: ApiOptions = { confidential: true };

type SaveRequest = AuthUserFields & { id: number; stadium_id: number };

export const authUserService = {
  getPersons: get(
    'stadium-auth-user/list',
    (stadium_id: number, page: number) => ({ page, page_size: authUserPageSize, stadium_id }),
    options,
  ).returns<StadiumAuthUser[] | null>(),
  postAdd: post('stadium-auth-user/add', typedParams<SaveRequest>, options),
  postUpdate: post('stadium-auth-user/update', typedParams<SaveRequest>, options),
  postDelete: post('stadium-auth-user/del', (id: number) => ({ id }), options),
};
