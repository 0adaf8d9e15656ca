import { billService } from '../orders/billService';
import { BILL_VALID } from '../orders/codes';

interface OrderQuery {
  stadium_id: number;
  /** Digits only. */
  mobile: string;
  start_time: string;
  end_time: string;
}

/**
 * Finds an order that was placed although its response was lost. The player, the time and the grounds
 * identify it, because nobody else can have booked the same grounds at that time.
 */
export async function findOrder({ stadium_id, mobile, start_time, end_time }: OrderQuery, grounds: string[]) {
  const { data } = await billService.getBillList({ stadium_id, search_key: mobile, pageSize: 30 });
  return data?.page_list?.find(
    (bill) =>
      bill.bill_status === BILL_VALID &&
      bill.valid_time_start === start_time &&
      bill.valid_time_end === end_time &&
      bill.ground_names?.length === grounds.length &&
      grounds.every((name) => bill.ground_names?.includes(name)),
  );
}
