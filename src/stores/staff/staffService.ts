import { get, post, typedParams } from 'kovan-util/service';
import type { Catalogue } from './permissions';
import type { StaffFields, StaffRecord, StaffRole, StaffSubAccount } from './types';

export const staffPageSize = 10;

interface AccountParams {
  id: number;
  stadium_id: number;
}

/** The request also has one field per permission, named by its key. This type doesn't list them. */
type SaveParams = StaffFields & AccountParams;

export const staffService = {
  getUsers: get('users/list', (stadium_id: number, page: number) => ({
    stadium_id,
    page,
    page_size: staffPageSize,
  })).returns<StaffSubAccount[] | null>(),
  getUser: get('users/detail', typedParams<AccountParams>).returns<StaffRecord | null>(),
  postStatus: post(
    'users/status',
    typedParams<{ user_id: number; stadium_id: number; member_status: number }>,
  ),
  // These three requests have succeeded only if the response's `data` isn't empty.
  postAdd: post('users/add', typedParams<SaveParams>),
  postEdit: post('users/edit', typedParams<SaveParams>),
  postDelete: post('users/delete', typedParams<AccountParams>),

  getCatalogue: get('role/permissions', (stadium_id?: number) =>
    stadium_id === undefined ? {} : { stadium_id },
  ).returns<Catalogue | null>(),
  getRole: get('role/detail', (id: number) => ({ id })).returns<StaffRole | null>(),
};
