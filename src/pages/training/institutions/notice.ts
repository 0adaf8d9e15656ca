import { catchUp } from 'kovan-state/catchUp';
import { rootStore } from 'kovan-state/rootStore';
import { changeVenue, readVenue } from '@/pages/venue/manage/changeVenue';
import { trainService } from '@/stores/training/trainService';

export const publishing = 'training.notice';

/** As the venue holds it. */
export const published = () => ({ train_description: rootStore.stadiumDetail.info.train_description ?? '' });

/** Publishes what was written over the `known` text. */
export function publish(known: ReturnType<typeof published>, train_description: string) {
  const form = { known, data: { train_description } };
  return changeVenue(publishing, {
    before: async () => {
      await readVenue();
      return catchUp(form, published(), { train_description: '招生发布' });
    },
    send: (stadium_id) => trainService.postNotice({ stadium_id, description: form.data.train_description }),
    saved: () => ({ detail: { ...rootStore.stadium.info.detail, ...form.data } }),
    done: '招生发布成功',
  });
}
