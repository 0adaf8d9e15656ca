import { rootStore } from 'kovan-state/rootStore';
import { type ManagerCard, manageService } from '@/stores/venue/manageService';
import { changeVenue } from './changeVenue';

/** What isn't changed goes along as the venue holds it. */
export function saveManagerCard(name: string, changed: Partial<ManagerCard>) {
  const { info } = rootStore.stadium;
  const card = {
    manager_name: info.manager_name ?? '',
    manager_avatar: info.manager_avatar ?? '',
    ...changed,
  };
  return changeVenue(name, {
    send: (stadium_id) => manageService.postManagerCard({ ...card, stadium_id }),
    saved: changed,
  });
}
