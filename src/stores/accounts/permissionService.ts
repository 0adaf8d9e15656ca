import { get } from 'kovan-util/service';
import type { StadiumUserPermissions } from './types';

export const permissionService = {
  getPermissions: get('stadium-user/permissions', (venueId: number) => ({
    stadium_id: venueId,
  })).returns<StadiumUserPermissions | null>(),
};
