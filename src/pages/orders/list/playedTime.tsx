import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import type { BillQuery } from '@/stores/orders/billQuery';
import { billService } from '@/stores/orders/billService';
import { filterKeys } from './billListParams';
import { calculate } from './exportList';

/** `money_type` that makes the list sum up the time played. */
const minutesPlayed = 9;

function periodText(query: BillQuery) {
  const periods = [
    [query.created_time_start, query.created_time_end],
    [query.valid_time_start, query.valid_time_end],
  ];
  // One end a line, or it would break within a date.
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

/** How long the orders that the filters find are played. */
export async function showPlayedTime() {
  const { bill, billSearch } = rootStore;
  const query = { ...billSearch.params, ...filterKeys(), money_type: minutesPlayed };
  try {
    const { data } = await calculate(() => billService.getBillList(query));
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
