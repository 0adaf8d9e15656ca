import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { get } from 'kovan-util/service';
import { enter } from '@/components/entry';

const getBillId = get('bill/id-by', (ground_id: number, date_from: string) => ({
  from_leave: 1,
  date_from,
  ground_id,
})).gives<number | string | null>();

/** Opens the order that holds a ground at that time, "YYYY-MM-DD HH:mm:ss", unless the manager has gone elsewhere. */
export async function openBill(groundId: number, time: string) {
  const { env } = rootStore;
  try {
    const { data: id } = await env.baseFetch('fetchBillId', () => whileHere(getBillId(groundId, time)));
    if (!id) throw new Failure('订单不存在');
    enter({ to: 'BillDetail', params: { id } });
  } catch (cause) {
    env.rejectWith(cause);
  }
}
