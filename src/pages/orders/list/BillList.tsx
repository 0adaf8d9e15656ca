import { Box } from 'kovan-component/Box';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { enter } from '@/components/entry';
import type { BillQuery } from '@/stores/orders/billQuery';
import { billService } from '@/stores/orders/billService';
import { byPlay, ofAllTime } from '@/stores/orders/presets';
import type { BillPage, BillRecord } from '@/stores/orders/types';
import { AllTimeLine } from '../filter/AllTimeLine';
import { emptyUnder } from '../filter/emptyList';
import { useFilter } from '../filter/useFilter';
import { AutoReceiveBillSwitch } from './AutoReceiveBillSwitch';
import { BillCard } from './BillCard';
import { BillFilterBar } from './BillFilterBar';
import { BarButtons, BillSummaryBar } from './BillSummaryBar';
import { buildBillListParams, cardsPerPage, pageKeys } from './billListParams';
import { exportList } from './exportList';
import { OrderList } from './OrderList';
import { showPlayedTime } from './playedTime';

const addBooking = { text: '手动添加订场', onPress: () => enter({ to: 'HandBooking' }) };

export interface BillListParams {
  from_source?: string;
  /** "BillPure" is the list of a WeChat venue. */
  targetRoute?: string;
  /** The preset of time that it opens on. */
  timeType?: number | string;
  /** More fields for the server. */
  apiParams?: BillQuery;
}

/** The venue's orders under search and filters, with their totals. */
export function BillList(props: BillListParams & { isShown?: boolean }) {
  const { from_source, targetRoute, apiParams, isShown } = props;
  // A WeChat venue's orders wait there to be accepted, those of the next month too.
  const { timeType = rootStore.stadium.wechatStadiumId ? ofAllTime : byPlay } = props;
  const asked = useFilter(rootStore.billSearch, Number(timeType), () =>
    buildBillListParams(from_source, apiParams),
  );
  if (!asked) return null;
  const { query } = asked;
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
        question={asked}
        perpage={cardsPerPage}
        renderHeader={(count) => count > 0 && <AllTimeLine filter={rootStore.billSearch} />}
        empty={emptyUnder(rootStore.billSearch, addBooking)}
        ask={(page) => billService.getBillList({ ...query, ...pageKeys(page, cardsPerPage) })}
        renderItem={({ item }) => <BillCard item={item} />}
      />
    </BillFilterBar>
  );
}
