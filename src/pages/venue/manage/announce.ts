import { catchUp } from 'kovan-state/catchUp';
import { rootStore } from 'kovan-state/rootStore';
import { manageService } from '@/stores/venue/manageService';
import { changeVenue, readVenue } from './changeVenue';

export const announcing = 'venue.announce';

/** As the venue holds it. */
export const announced = () => ({ description: rootStore.stadium.info.description ?? '' });

/** Publishes what was written over the `known` text. */
export function announce(known: ReturnType<typeof announced>, description: string) {
  const form = { known, data: { description } };
  return changeVenue(announcing, {
    before: async () => {
      await readVenue();
      return catchUp(form, announced(), { description: '场馆公告' });
    },
    send: (stadium_id) => manageService.postAnnounce({ stadium_id, ...form.data }),
    saved: () => form.data,
  });
}
