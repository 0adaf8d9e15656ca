import { Box } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { BILL_CANCEL } from '@/stores/orders/codes';
import type { SettleBillRow } from '@/stores/orders/settleListService';

interface SettleBillItemProps {
  item: SettleBillRow;
  /**
   * Whether the row is part of a statement. If so, it also shows the order's price, and a tap opens the order
   * only if the server has sent `params`.
   */
  isInStatement?: boolean;
  /** Called after the order has been cancelled, to update its row. */
  refresh: (change: { bill_status?: number }) => void;
}

export function SettleBillItem({ item, isInStatement, refresh }: SettleBillItemProps) {
  const { id, title, extra, cost, params, money_title = '' } = item;
  const isCancelled = item.bill_status === BILL_CANCEL;
  const status = item.status || (isCancelled ? '已取消订单' : '');
  const canOpen = !isInStatement || Boolean(params);
  return (
    <TwoLineRow
      arrow={canOpen}
      onPress={canOpen ? rootStore.billCustom.billDetail(id, { ...params, refresh }) : undefined}
      title={
        <Box row centerV>
          {status ? (
            <Status kind="past" style={styles.mr12}>
              {status}
            </Status>
          ) : null}
          <Text size={28} lineHeight={44} color="black" numberOfLines={2} style={{ flexShrink: 1 }}>
            {title}
          </Text>
          {Number(extra) && !status ? (
            <Box style={styles.ml12}>
              <RowAmount label="面值 " fen={extra} color="brandText" />
            </Box>
          ) : null}
        </Box>
      }
      detail={
        <Box>
          <Text size={26} lineHeight={44} color="text2">
            {item.created_time}
          </Text>
          {isInStatement && !(Number(cost) < 0) && <RowAmount label="订单金额 " fen={cost} color="text2" />}
        </Box>
      }
      note={item.ChannelName || item.channel_name}
      value={
        <RowAmount label={`${money_title} `} fen={item.money} color={isCancelled ? 'text2' : undefined} />
      }
    />
  );
}
