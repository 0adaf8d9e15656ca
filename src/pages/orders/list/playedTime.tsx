import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import type { BillQuery } from '@/stores/orders/billQuery';
import { billService } from '@/stores/orders/billService';
import { filterParams } from './billListParams';
import { requestWithToast } from './exportList';

/** The `money_type` that makes the server return the total playing time. */
const playedTimeMoneyType = 9;

function periodText(query: BillQuery) {
  const periods = [
    [query.created_time_start, query.created_time_end],
    [query.valid_time_start, query.valid_time_end],
  ];
  // Put each date on its own line: otherwise, the text would wrap in the middle of a date.
  return periods.find((ends) => ends.every(Boolean))?.join(' - \n') ?? '全部时间 ';
}

function durationText(total: number) {
  const minutes = Math.max(0, total);
  return `${minutes >= 60 ? `${Math.floor(minutes / 60)}小时` : ''}${minutes % 60}分钟`;
}

const Line = ({ label, value }: { label: string; value: string }) => (
  <Box row style={styles.mt12}>
    <Text bold size={28} lineHeight={42} color="black">
      {label}
    </Text>
    <Text size={28} lineHeight={42} color="black" style={styles.flex}>
      {value}
    </Text>
  </Box>
);

/** Shows the total playing time of the orders that match the filters. */
export async function showPlayedTime() {
  const { bill, billSearch } = rootStore;
  const query = { ...billSearch.params, ...filterParams(), money_type: playedTimeMoneyType };
  try {
    const { data } = await requestWithToast(() => billService.getBillList(query));
    const totals = data?.total_data;
    notice({
      title: '时长统计',
      component: (
        <Box full>
          <Line label="统计时间：" value={periodText(query)} />
          <Line label="订单数据：" value={`${totals?.total_counts ?? 0}单`} />
          <Line label="合计时长：" value={durationText(totals?.total_time ?? 0)} />
        </Box>
      ),
    });
  } catch (cause) {
    bill.rejectWith(cause);
  }
}
