import { get } from 'kovan-util/service';

export const permissionService = {
  getPermissions: get('stadium-user/permissions', (venueId: number) => ({ stadium_id: venueId })),
};
