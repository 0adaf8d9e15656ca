import type { ApiOptions } from 'kovan-util/api';
import { fields, get, post } from 'kovan-util/service';

/** What a manager fills in about a person who may enter while nobody is there. */
export interface AuthUserFields {
  mobile: string;
  username: string;
  /** The last day. */
  effect_time_end: string;
  /** In the private bucket. */
  face_photo: string;
  remark: string;
}

export interface StadiumAuthUser extends AuthUserFields {
  id: number;
  /** The text of the code that opens the door; not every venue has one. */
  user_qr?: string;
}

export const authUserPageSize = 10;

/** An authorisation was given, changed or taken away. */
export const personsEvent = 'onAuthUsersChanged';

const options: ApiOptions = { confidential: true };

type Saved = AuthUserFields & { id: number; stadium_id: number };

export const authUserService = {
  getPersons: get(
    'stadium-auth-user/list',
    (stadium_id: number, page: number) => ({ page, page_size: authUserPageSize, stadium_id }),
    options,
  ).gives<StadiumAuthUser[] | null>(),
  postAdd: post('stadium-auth-user/add', fields<Saved>, options),
  postUpdate: post('stadium-auth-user/update', fields<Saved>, options),
  postDelete: post('stadium-auth-user/del', (id: number) => ({ id }), options),
};
