import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { get } from 'kovan-util/service';
import { openEntry } from '@/components/entry';

const getBillId = get('bill/id-by', (ground_id: number, date_from: string) => ({
  from_leave: 1,
  date_from,
  ground_id,
})).returns<number | string | null>();

/**
 * Finds the order that occupies a court at `time` ("YYYY-MM-DD HH:mm:ss"), and opens it unless the manager
 * has left the screen.
 */
export async function openBill(groundId: number, time: string) {
  const { env } = rootStore;
  try {
    const { data: id } = await env.baseFetch('fetchBillId', () => ifSameScreen(getBillId(groundId, time)));
    if (!id) throw new Failure('订单不存在');
    openEntry({ to: 'BillDetail', params: { id } });
  } catch (cause) {
    env.rejectWith(cause);
  }
}
