import type { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { type ManagerProfile, manageService } from '@/stores/venue/manageService';
import { reloadVenue, saveVenue } from './saveVenue';

const names = { manager_name: '昵称', manager_avatar: () => '头像：有改动' };

/** Returns the manager's name and avatar from the venue's record. */
export function managerProfile(): ManagerProfile {
  const { manager_name, manager_avatar } = rootStore.stadium.info;
  return { manager_name: manager_name ?? '', manager_avatar: manager_avatar ?? '' };
}

export function saveManagerProfile(
  name: string,
  form: RecordForm<ManagerProfile>,
  changed: Partial<ManagerProfile>,
) {
  Object.assign(form.data, changed);
  return saveVenue(name, {
    before: () => form.catchUp(reloadVenue().then(managerProfile), names),
    send: (stadium_id) => form.saving(manageService.postManagerCard({ ...form.data, stadium_id })),
    savedFields: () => ({ ...form.data }),
  });
}
