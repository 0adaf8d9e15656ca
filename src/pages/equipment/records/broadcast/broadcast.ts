import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { toastSuccess } from 'kovan-state/toast';
import { get, post } from 'kovan-util/service';

export interface BroadcastRecord {
  content: string;
  /** When it was last heard. */
  updated_time: string;
}

const postAudioBroadcast = post('local/play-custom-audio', { content: '', stadium_id: 0 });

export const getAudioBroadcastList = get('custom-audio-play/list', { page: 1, stadium_id: 0 }).gives<
  BroadcastRecord[] | null
>();

/** Has the venue hear the text, once that is confirmed. Answers whether it does. */
export async function broadcast(content: string): Promise<boolean> {
  if (!(await confirm({ title: '立即广播？' }))) return false;
  const { stadium } = rootStore;
  return stadium.fetchWith('AISoundBroadcast.submit', async () => {
    await inScope(postAudioBroadcast({ content, stadium_id: currentScope().venue })).catch(
      stadium.rejectWith,
    );
    toastSuccess('处理成功');
    return true;
  });
}
