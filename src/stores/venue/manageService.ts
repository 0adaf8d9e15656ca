import { post, typedParams } from 'kovan-util/service';

/** The manager's nickname and avatar. Both are always sent, even if only one was changed. */
export interface ManagerProfile {
  manager_name: string;
  manager_avatar: string;
}

/** Requests that change a venue without a review by the platform. */
export const manageService = {
  /** Sets how the venue can be booked. `op` 1: only by phone, 2: also online. */
  postOrderMode: post('stadium/online', (stadium_id: number, op: number) => ({
    stadium_id,
    is_online: -1,
    op,
  })),
  postOffline: post('stadium/online', (stadium_id: number) => ({ stadium_id, is_online: 0 })),
  postAnnounce: post('stadium/save-announce', typedParams<{ stadium_id: number; description: string }>),
  postAttachments: post('stadium/add-stadium-attachment', (stadium_id: number, paths: string[]) => ({
    stadium_id,
    urls: paths.join(','),
  })),
  postManagerCard: post(
    'stadium/save-manager-name-and-avatar',
    typedParams<ManagerProfile & { stadium_id: number }>,
  ),
};
