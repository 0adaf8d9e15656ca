import { confirm, sendChange } from 'kovan-state/alerts';
import { currentScope } from 'kovan-state/scope';
import { get, post } from 'kovan-util/service';

export interface BroadcastRecord {
  content: string;
  /** When this message was last broadcast. */
  updated_time: string;
}

const postAudioBroadcast = post('local/play-custom-audio', { content: '', stadium_id: 0 });

export const getAudioBroadcastList = get('custom-audio-play/list', { page: 1, stadium_id: 0 }).returns<
  BroadcastRecord[] | null
>();

/**
 * Broadcasts a message in the venue, after asking for confirmation. Then calls `onBroadcast`, even if the
 * manager has left the screen.
 */
export async function broadcast(content: string, onBroadcast: () => unknown) {
  if (!(await confirm({ title: '立即广播？' }))) return;
  const stadium_id = currentScope().venue;
  await sendChange('equipment.broadcast', {
    send: () => postAudioBroadcast({ content, stadium_id }),
    onSuccess: onBroadcast,
    successText: '处理成功',
  });
}
