import { alert } from 'kovan-state/alerts';
import { inScope } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { eventBus } from 'kovan-util/eventBus';
import { bindEvents } from '@/stores/restringing/wireBindService';

const tellList = () => eventBus.emit(bindEvents.entered);

/** Sends one change of the typed orders at a time. A failure is told and rejects. */
export async function sendEntered(send: () => Promise<unknown>) {
  const { fetchWith, rejectWith } = alert();
  await fetchWith('wireBill', () => inScope(send())).catch((cause) => {
    // What has had no answer may have been done.
    if (!isRefusal(cause)) tellList();
    return rejectWith(cause);
  });
  tellList();
}
