import { catchUp } from 'kovan-state/catchUp';
import { rootStore } from 'kovan-state/rootStore';
import { type ManagerCard, manageService } from '@/stores/venue/manageService';
import { changeVenue, readVenue } from './changeVenue';

const names = { manager_name: '昵称', manager_avatar: () => '头像：有改动' };

/** As the venue holds it. */
export function managerCard(): ManagerCard {
  const { manager_name, manager_avatar } = rootStore.stadium.info;
  return { manager_name: manager_name ?? '', manager_avatar: manager_avatar ?? '' };
}

/** What isn't changed of the `known` card goes along as the venue holds it by now. */
export function saveManagerCard(name: string, known: ManagerCard, changed: Partial<ManagerCard>) {
  const form = { known, data: { ...known, ...changed } };
  return changeVenue(name, {
    before: () => catchUp(form, readVenue().then(managerCard), names),
    send: (stadium_id) => manageService.postManagerCard({ ...form.data, stadium_id }),
    saved: () => form.data,
  });
}
