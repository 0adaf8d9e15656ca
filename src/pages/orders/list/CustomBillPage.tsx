import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useMemo } from 'react';
import type { BillPage, BillRecord } from '@/stores/orders/types';
import { BillCard } from './BillCard';
import { BillSettleRow } from './BillSettleRow';
import { BillSummaryBar } from './BillSummaryBar';
import { OrderList } from './OrderList';
import { type CustomListQuery, customListOf } from './selection';

const noParams: CustomListQuery = {};

function barPropsOf({ settle, settlement_record_id, list_type }: CustomListQuery) {
  if (settle) return { singleSum: true, settle: list_type === 2 };
  return settlement_record_id ? { text: '已入账金额合计：' } : { settle: true };
}

/** Lists the orders that make up an amount or a count on another screen. */
export default function CustomBillPage(screen: ScreenProps<'CustomBill'>) {
  const { params = noParams, from_source } = getParams(screen);
  const { isCustom, ...list } = useMemo(() => customListOf(params, from_source), [params, from_source]);
  return (
    <SafeView>
      <OrderList<BillPage, BillRecord>
        {...list}
        queryKey={params}
        hasWhiteCard={params.settle}
        renderItem={({ item }) =>
          params.settle ? (
            <BillSettleRow item={item} params={params} />
          ) : (
            <BillCard item={item} custom={isCustom} />
          )
        }
        totals={(page, failed) => <BillSummaryBar page={page} failed={failed} {...barPropsOf(params)} />}
      />
    </SafeView>
  );
}
