import { afterOrderChange } from '@/stores/orders/changes';

export interface DetailParams {
  id?: number | string;
  billId?: number | string;
  stadium_id?: number | string;
  /** Despite the name, 1 means that the id is that of a payment, such as a card sale, and not of an order. */
  is_old?: number | string;
  /**
   * Called after the order has been cancelled, to update the row from which it was opened. `areListsNotified`
   * is true if all lists of orders have already been told to reload.
   */
  refresh?: (changed: { id: number; bill_status: number }, areListsNotified: boolean) => unknown;
}

/**
 * Parameters for opening an order from a row that doesn't show it as cancelled. If the player has cancelled
 * it in the meantime, the lists of orders reload, unless they have already been told to.
 */
export const reloadOnCancelParams: DetailParams = {
  refresh: ({ id }, areListsNotified) => areListsNotified || afterOrderChange(id),
};

export const parseDetailParams = ({ id, billId, is_old }: DetailParams) => ({
  id: Number(id) || Number(billId) || 0,
  isPayment: Boolean(Number(is_old)),
});
