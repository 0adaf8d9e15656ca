import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { billService } from '@/stores/orders/billService';
import { afterOrderChange } from '@/stores/orders/changes';
import { AGNET, BILL_CANCEL, BILL_PACKAGE } from '@/stores/orders/codes';
import type { BillRecord } from '@/stores/orders/types';

const throughWechat = 6;

export const waitsForAcceptance = ({ from_source, status, type, deal_by, bill_status }: BillRecord) =>
  rootStore.stadium.wechatStadiumId !== 0 &&
  from_source === throughWechat &&
  status === 0 &&
  type !== BILL_PACKAGE &&
  deal_by !== AGNET &&
  bill_status !== BILL_CANCEL;

/** Asks, and then accepts or denies. */
export async function answerBill(id: number, accepts: boolean) {
  const { bill, stadium } = rootStore;
  if (!(await confirm({ title: `确定${accepts ? '接受' : '拒绝'}该订单？`, danger: !accepts }))) return;
  await bill.sendChange(`answer.${id}`, {
    send: () => (accepts ? billService.postBillConfirm : billService.postBillDeny)(id),
    reload() {
      afterOrderChange(id);
      // It counts the orders that wait.
      stadium.fetchList(false);
    },
  });
}
