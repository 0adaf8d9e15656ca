import { fields, get, post } from 'kovan-util/service';
import type { Catalogue } from './permissions';
import type { StaffFields, StaffRecord, StaffRole, StaffSubAccount } from './types';

export const staffPageSize = 10;

interface OfVenue {
  id: number;
  stadium_id: number;
}

/** Each permission travels as a field of its own beside these. */
type Saved = StaffFields & OfVenue;

export const staffService = {
  getUsers: get('users/list', (stadium_id: number, page: number) => ({
    stadium_id,
    page,
    page_size: staffPageSize,
  })).gives<StaffSubAccount[] | null>(),
  getUser: get('users/detail', fields<OfVenue>).gives<StaffRecord | null>(),
  postStatus: post('users/status', fields<{ user_id: number; stadium_id: number; member_status: number }>),
  // These three have worked only when their `data` is not empty.
  postAdd: post('users/add', fields<Saved>),
  postEdit: post('users/edit', fields<Saved>),
  postDelete: post('users/delete', fields<OfVenue>),

  getCatalogue: get('role/permissions', (stadium_id?: number) =>
    stadium_id === undefined ? {} : { stadium_id },
  ).gives<Catalogue | null>(),
  getRole: get('role/detail', (id: number) => ({ id })).gives<StaffRole | null>(),
};
