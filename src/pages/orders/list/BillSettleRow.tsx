import { Box } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import type { BillRecord } from '@/stores/orders/types';
import { payTextWith } from '@/stores/payments/payText';
import { reloadOnCancelParams } from '../detail/params';
import { dateTimeText, periodLine, rowAmountOf } from './billRow';

interface BillSettleRowProps {
  item: BillRecord;
  /**
   * Parameters of the list. If `list_type` is 2, the row shows the credited amount instead of the order's
   * price.
   */
  params?: { list_type?: unknown };
}

/** Row for an order in a settlement statement. Needs a white background. */
export const BillSettleRow = observer(({ item, params }: BillSettleRowProps) => {
  const { bill, billCustom } = rootStore;
  const credited = params?.list_type === 2 ? item.add_earning : item.cost;
  const [label, fen] = rowAmountOf(item, credited, '入账金额');
  const isCancelled = bill.isCancel(item);
  return (
    <TwoLineRow
      onPress={billCustom.billDetail(item.id, isCancelled ? {} : reloadOnCancelParams)}
      title={
        <Box row centerV>
          {isCancelled && (
            <Status kind="past" style={styles.mr8}>
              已取消订单
            </Status>
          )}
          <Text size={28} lineHeight={44} color="black" numberOfLines={3} style={styles.flex}>
            {periodLine(item)}
          </Text>
        </Box>
      }
      detail={dateTimeText(item.created_time)}
      note={payTextWith(item.channel_name, item.channel_code, !isZero(item.paid_time))}
      value={<RowAmount label={`${label} `} fen={isCancelled ? 0 : fen} />}
    />
  );
});
