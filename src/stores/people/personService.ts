import { get, jsonBody, post, typedParams } from 'kovan-util/service';

export interface SubAccountFields {
  id: number;
  stadium_id: number;
  /** The role of the account. */
  member_type: number;
  name: string;
  mobile: string;
  password: string;
}

/** Fields shared by the forms for members and staff. */
export interface Person {
  /** 0 for a new person. */
  id: number;
  stadium_id: number;
  name: string;
  mobile: string;
  avatar: string;
  /** 1 男 (male), 2 女 (female), 0 not chosen. */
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
const listParams = (page_size: number) => ({ page: 1, page_size, stadium_id: 0 });

/**
 * Requests about staff, the sub-accounts with which they sign in, and members. Staff and sub-accounts use the
 * same paths, but a sub-account is sent as a form and a staff record as JSON.
 */
export const personService = {
  getSubAccountList: get('sub-account/list', listParams(12)).returns<
    Omit<SubAccountFields, 'password'>[] | null
  >(),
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
  getSubAccountStadiumMemberInfo: get(
    'stadium-member/info',
    byId,
  ).returns<Partial<SubAccountFields> | null>(),

  getStadiumStaffList: get('stadium-member/list', listParams(6)).returns<VenueStaff[] | null>(),
  postStadiumStaffCreate: post('stadium-member/add', typedParams<Person>, jsonBody, true),
  postStadiumStaffUpdate: post('stadium-member/update', typedParams<Person>, jsonBody, true),
  postStadiumStaffDelete: post('stadium-member/del', byId),

  getStadiumMemberList: get('stadium-vip/list', listParams(6)).returns<Person[] | null>(),
  getStadiumMemberInfo: get('stadium-vip/info', byId).returns<Person | null>(),
  postStadiumMemberCreate: post('stadium-vip/add', typedParams<Person>),
  postStadiumMemberUpdate: post('stadium-vip/update', typedParams<Person>),
};
