import { fields, get, jsonBody, post } from 'kovan-util/service';

export interface SubAccountFields {
  id: number;
  stadium_id: number;
  /** The role. */
  member_type: number;
  name: string;
  mobile: string;
  password: string;
}

/** What the editors of members and staff share. */
export interface Person {
  /** 0 for a new one. */
  id: number;
  stadium_id: number;
  name: string;
  mobile: string;
  avatar: string;
  /** 1 男, 2 女; 0 is not chosen. */
  sex?: number;
  birthday?: string;
  member_type?: number;
}

export interface VenueStaff extends Required<Person> {
  position: string;
  description: string;
  user_name: string;
  stadium_name: string;
}

const byId = (id: number) => ({ id });
const rows = (page_size: number) => ({ page: 1, page_size, stadium_id: 0 });

/** Logins and staff records share their paths: a login travels as a form, a whole record as JSON. */
export const personService = {
  getSubAccountList: get('sub-account/list', rows(12)).gives<Omit<SubAccountFields, 'password'>[] | null>(),
  postSubAccountStadiumMemberAdd: post(
    'stadium-member/add',
    ({ stadium_id, member_type, name, mobile, password }: SubAccountFields) => ({
      stadium_id,
      member_type,
      name,
      mobile,
      password,
    }),
  ),
  postSubAccountStadiumMemberUpdate: post(
    'stadium-member/update',
    ({ id, member_type, name, password }: SubAccountFields) => ({ id, member_type, name, password }),
  ),
  getSubAccountStadiumMemberInfo: get('stadium-member/info', byId).gives<Partial<SubAccountFields> | null>(),

  getStadiumStaffList: get('stadium-member/list', rows(6)).gives<VenueStaff[] | null>(),
  postStadiumStaffCreate: post('stadium-member/add', fields<Person>, jsonBody, true),
  postStadiumStaffUpdate: post('stadium-member/update', fields<Person>, jsonBody, true),
  postStadiumStaffDelete: post('stadium-member/del', byId),

  getStadiumMemberList: get('stadium-vip/list', rows(6)).gives<Person[] | null>(),
  getStadiumMemberInfo: get('stadium-vip/info', byId).gives<Person | null>(),
  postStadiumMemberCreate: post('stadium-vip/add', fields<Person>),
  postStadiumMemberUpdate: post('stadium-vip/update', fields<Person>),
};
