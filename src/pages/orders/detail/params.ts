export interface DetailParams {
  id?: number | string;
  billId?: number | string;
  stadium_id?: number | string;
  /** The id is that of a payment, such as a card sale. */
  is_old?: number | string;
  title?: string;
  /** Of the row that opened the order: gets what has changed, and whether its list is reloading for that already. */
  refresh?: (changed: { id: number; bill_status: number }, isListReloaded: boolean) => unknown;
}

export const subjectOf = ({ id, billId, is_old }: DetailParams) => ({
  id: Number(id) || Number(billId) || 0,
  isPayment: Boolean(Number(is_old)),
});
