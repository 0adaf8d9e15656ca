import { fields, post } from 'kovan-util/service';

/** Nickname and avatar travel together, whichever of them was changed. */
export interface ManagerCard {
  manager_name: string;
  manager_avatar: string;
}

/** What a manager changes about the venue without a review. */
export const manageService = {
  /** `op` 1: by phone only, 2: online orders as well. */
  postOrderMode: post('stadium/online', (stadium_id: number, op: number) => ({
    stadium_id,
    is_online: -1,
    op,
  })),
  postOffline: post('stadium/online', (stadium_id: number) => ({ stadium_id, is_online: 0 })),
  postAnnounce: post('stadium/save-announce', fields<{ stadium_id: number; description: string }>),
  postAttachments: post('stadium/add-stadium-attachment', (stadium_id: number, paths: string[]) => ({
    stadium_id,
    urls: paths.join(','),
  })),
  postManagerCard: post('stadium/save-manager-name-and-avatar', fields<ManagerCard & { stadium_id: number }>),
};
