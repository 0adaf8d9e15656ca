import { rootStore } from 'kovan-state/rootStore';
import { get, post, typedParams } from 'kovan-util/service';

/** What a member of staff did on a visit to the unstaffed venue. */
export interface ManageRecord {
  id: number;
  /** A key of `jobNames`. */
  job_type: number;
  member_name: string;
  avatar?: string;
  mobile?: string;
  /** Some responses send `mobile` under this name. */
  member_mobile?: string;
  /** Time of arrival. */
  manage_time: string;
  /** Time of departure. */
  end_time?: string;
  description?: string;
  /** Storage paths of the pictures, separated by commas. */
  picurl?: string;
}

export const jobNames: Record<number, string> = { 1: '保洁', 2: '巡馆', 3: '维修', 4: '其他' };

/** Types of work, by the id of the staff role. */
const jobTypeByRole: Record<number, number> = { 29: 1, 31: 2, 30: 3 };

/**
 * Returns the type of work for the user's role, or `undefined` if the role has no fixed type. The servers
 * then choose one.
 */
export const userJobType = (): number | undefined => jobTypeByRole[Number(rootStore.stadium.info.role_id)];

interface ListQuery {
  stadium_id: number;
  job_type?: number | string;
  page: number;
  page_size: number;
}

interface NewRecord {
  manage_time: string;
  end_time: string;
  description: string;
  picurl: string;
  stadium_id: number;
  role_id: number;
}

export const workRecordApi = {
  getList: get('stadium-manage-record/list', (query: ListQuery) => ({ ...query, keyword: '' })).returns<
    { page_list?: ManageRecord[] } | ManageRecord[] | null
  >(),
  getRecord: get('stadium-manage-record/detail', (id: number) => ({ id })).returns<ManageRecord>(),
  /** Returns when the signed-in person last went through the venue's door. */
  getLatestGateRecord: get('stadium-user/latest-gate-record', { retryTime: 3 }).returns<{
    created_time?: string;
  } | null>(),
  postRecord: post('stadium-manage-record/add', typedParams<NewRecord>).returns<unknown>(),
};

export const savedEvent = 'onWorkRecordSaved';
