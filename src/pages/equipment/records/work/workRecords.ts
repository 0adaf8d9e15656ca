import { rootStore } from 'kovan-state/rootStore';
import { fields, get, post } from 'kovan-util/service';

/** What somebody of the staff did on a visit to the unattended venue. */
export interface ManageRecord {
  id: number;
  /** A key of `jobs`. */
  job_type: number;
  member_name: string;
  avatar?: string;
  mobile?: string;
  /** The same number, as some replies name it. */
  member_mobile?: string;
  /** When they came. */
  manage_time: string;
  /** When they left. */
  end_time?: string;
  description?: string;
  /** Paths of pictures, joined by commas. */
  picurl?: string;
}

export const jobs: Record<number, string> = { 1: '保洁', 2: '巡馆', 3: '维修', 4: '其他' };

/** What those in some of a venue's roles do there. */
const jobsOfRoles: Record<number, number> = { 29: 1, 31: 2, 30: 3 };

/** Nothing for all other roles: the servers choose. */
export const ownJob = (): number | undefined => jobsOfRoles[Number(rootStore.stadium.info.role_id)];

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
  getList: get('stadium-manage-record/list', (query: ListQuery) => ({ ...query, keyword: '' })).gives<
    { page_list?: ManageRecord[] } | ManageRecord[] | null
  >(),
  getRecord: get('stadium-manage-record/detail', (id: number) => ({ id })).gives<ManageRecord>(),
  /** When the person last went through the venue's gate. */
  getLastPass: get('stadium-user/latest-gate-record', { retryTime: 3 }).gives<{
    created_time?: string;
  } | null>(),
  postRecord: post('stadium-manage-record/add', fields<NewRecord>).gives<unknown>(),
};

export const savedEvent = 'onWorkRecordSaved';
