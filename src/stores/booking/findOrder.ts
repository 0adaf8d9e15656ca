import { billService } from '../orders/billService';
import { BILL_VALID } from '../orders/codes';

interface Placing {
  stadium_id: number;
  /** Digits. */
  mobile: string;
  start_time: string;
  end_time: string;
}

/** After a lost answer: nobody else can have got those grounds at that time for the same player. */
export async function findOrder({ stadium_id, mobile, start_time, end_time }: Placing, grounds: string[]) {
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
