import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { billService } from '@/stores/orders/billService';
import { afterOrderChange } from '@/stores/orders/changes';
import { AGNET, BILL_CANCEL, BILL_PACKAGE } from '@/stores/orders/codes';
import type { BillRecord } from '@/stores/orders/types';
import { periodLine, renderName } from './billRow';

const wechatSource = 6;

export const waitsForAcceptance = ({ from_source, status, type, deal_by, bill_status }: BillRecord) =>
  rootStore.stadium.wechatStadiumId !== 0 &&
  from_source === wechatSource &&
  status === 0 &&
  type !== BILL_PACKAGE &&
  deal_by !== AGNET &&
  bill_status !== BILL_CANCEL;

/** Accepts or rejects an order, once the manager has confirmed. */
export async function acceptOrReject(order: BillRecord, accepts: boolean) {
  const { bill, stadium } = rootStore;
  const { id } = order;
  // Name the order: if a new one arrives just before the tap, its buttons appear under the finger.
  const contentText = `${renderName(order)}\n${periodLine(order)}`;
  const title = `确定${accepts ? '接受' : '拒绝'}该订单？`;
  if (!(await confirm({ title, contentText, danger: !accepts }))) return;
  await bill.sendChange(`answer.${id}`, {
    send: () => (accepts ? billService.postBillConfirm : billService.postBillDeny)(id),
    reload() {
      afterOrderChange(id);
      // Reload the list of venues too, because it counts the orders that are waiting to be accepted.
      stadium.fetchList(false);
    },
  });
}
