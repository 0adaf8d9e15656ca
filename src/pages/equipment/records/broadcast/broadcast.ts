import { confirm, sendChange } from 'kovan-state/alerts';
import { currentScope } from 'kovan-state/scope';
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

/** Has the venue hear the text, once that is confirmed. `onHeard` runs wherever the manager is by then. */
export async function broadcast(content: string, onHeard: () => unknown) {
  if (!(await confirm({ title: '立即广播？' }))) return;
  const stadium_id = currentScope().venue;
  await sendChange('equipment.broadcast', {
    send: () => postAudioBroadcast({ content, stadium_id }),
    after: onHeard,
    done: '处理成功',
  });
}
