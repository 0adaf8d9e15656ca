import { Box } from 'kovan-component/Box';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { openEntry } from '@/components/entry';
import type { BillQuery } from '@/stores/orders/billQuery';
import { billService } from '@/stores/orders/billService';
import { allTime, playTime } from '@/stores/orders/presets';
import type { BillPage, BillRecord } from '@/stores/orders/types';
import { AllTimeLine } from '../filter/AllTimeLine';
import { emptyStateOf } from '../filter/emptyList';
import { useFilter } from '../filter/useFilter';
import { AutoReceiveBillSwitch } from './AutoReceiveBillSwitch';
import { BillCard } from './BillCard';
import { BillFilterBar } from './BillFilterBar';
import { BarButtons, BillSummaryBar } from './BillSummaryBar';
import { buildBillListParams, cardsPerPage, pageParams } from './billListParams';
import { exportList } from './exportList';
import { OrderList } from './OrderList';
import { showPlayedTime } from './playedTime';

const addBooking = { text: '手动添加订场', onPress: () => openEntry({ to: 'HandBooking' }) };

export interface BillListParams {
  from_source?: string;
  /**
   * If this is "BillPure", the route for venues without robots, the list has a switch for accepting orders
   * automatically.
   */
  targetRoute?: string;
  /** Index of the time preset that is selected when the list opens. */
  timeType?: number | string;
  /** Additional fields for the request. */
  apiParams?: BillQuery;
}

/** The venue's orders, with search, filters and totals. */
export function BillList(props: BillListParams & { isShown?: boolean }) {
  const { from_source, targetRoute, apiParams, isShown } = props;
  // If players can book the venue only through WeChat, show orders of all dates: they wait in this list to be
  // accepted, including those for next month.
  const { timeType = rootStore.stadium.wechatStadiumId ? allTime : playTime } = props;
  const submitted = useFilter(rootStore.billSearch, Number(timeType), () =>
    buildBillListParams(from_source, apiParams),
  );
  if (!submitted) return null;
  const { query } = submitted;
  const buttons = (
    <BarButtons
      ops={{ 时长统计: showPlayedTime, 导出: () => exportList(() => billService.getBillExport(query)) }}
    />
  );
  const totals = (page: BillPage | undefined, failed: boolean) =>
    targetRoute === 'BillPure' ? (
      <Box color="surfaceDark">
        <BillSummaryBar settle text="合计：" page={page} failed={failed} />
        <Box row centerV spread style={styles.plr32}>
          {buttons}
          <AutoReceiveBillSwitch />
        </Box>
      </Box>
    ) : (
      <BillSummaryBar settle page={page} failed={failed}>
        {buttons}
      </BillSummaryBar>
    );
  return (
    <BillFilterBar>
      <OrderList<BillPage, BillRecord>
        totals={totals}
        isShown={isShown}
        queryKey={submitted}
        perpage={cardsPerPage}
        renderHeader={(count) => count > 0 && <AllTimeLine filter={rootStore.billSearch} />}
        empty={emptyStateOf(rootStore.billSearch, addBooking)}
        requestPage={(page) => billService.getBillList({ ...query, ...pageParams(page, cardsPerPage) })}
        renderItem={({ item }) => <BillCard item={item} />}
      />
    </BillFilterBar>
  );
}
