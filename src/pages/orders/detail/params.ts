import { afterOrderChange } from '@/stores/orders/changes';

export interface DetailParams {
  id?: number | string;
  billId?: number | string;
  stadium_id?: number | string;
  /** The id is that of a payment, such as a card sale. */
  is_old?: number | string;
  /** Of the row that opened the order: gets what has changed, and whether that has been told already. */
  refresh?: (changed: { id: number; bill_status: number }, isTold: boolean) => unknown;
}

/** For a row whose order stands: only by this does anybody hear that its player has cancelled it meanwhile. */
export const standing: DetailParams = { refresh: ({ id }, isTold) => isTold || afterOrderChange(id) };

export const subjectOf = ({ id, billId, is_old }: DetailParams) => ({
  id: Number(id) || Number(billId) || 0,
  isPayment: Boolean(Number(is_old)),
});
