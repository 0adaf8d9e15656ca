import type { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { type ManagerCard, manageService } from '@/stores/venue/manageService';
import { changeVenue, readVenue } from './changeVenue';

const names = { manager_name: '昵称', manager_avatar: () => '头像：有改动' };

/** As the venue holds it. */
export function managerCard(): ManagerCard {
  const { manager_name, manager_avatar } = rootStore.stadium.info;
  return { manager_name: manager_name ?? '', manager_avatar: manager_avatar ?? '' };
}

export function saveManagerCard(name: string, form: RecordForm<ManagerCard>, changed: Partial<ManagerCard>) {
  Object.assign(form.data, changed);
  return changeVenue(name, {
    before: () => form.catchUp(readVenue().then(managerCard), names),
    send: (stadium_id) => form.saving(manageService.postManagerCard({ ...form.data, stadium_id })),
    saved: () => ({ ...form.data }),
  });
}
