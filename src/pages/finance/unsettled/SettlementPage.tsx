/*
 * Shows the unsettled income of a period and leads to the turnover and settlement pages. Three
 * independent requests fill it: the totals go into the `unSettlement` store, while each chart
 * keeps its own data. All three depend on `range` and are reloaded together when orders change. A
 * tap on an amount or on the settlement row goes through `open`, which loads the next page's
 * income before it navigates.
 */
import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { colors } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';
import { dottedDate } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuan } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Figure } from '@/components/Amount';
import { useOrderChanges } from '@/components/screen/useReloadOn';
import { earningService } from '@/stores/home/earningService';
import { ChartCard } from '../overview/ChartCard';
import { DailyIncomeChart } from '../overview/DailyIncomeChart';
import { IncomePieChart } from '../overview/IncomePieChart';
import { RefreshablePage } from '../overview/RefreshablePage';
import { useLoad } from './useLoad';

/**
 * Loads the income that the page `route` shows, for the period that `ofFinanceHome` selects (see
 * `SettlementStore.fetchInfo`). Then opens the page, unless the manager has left this screen in the meantime.
 */
function open(route: 'Turnover' | 'UnSettlement', ofFinanceHome: boolean) {
  const { settlement, nav } = rootStore;
  // The request may outlast the visit. Without this check, a late answer would pull the manager
  // away from another screen.
  const show = () => nav.isTopRouter('Settlement') && nav.navigate(route);
  // As the second argument of `then`, `rejectWith` handles failures of `fetchInfo` but not errors
  // thrown by `show`.
  ignoreFailure(settlement.fetchInfo(ofFinanceHome).then(show, settlement.rejectWith));
}

/**
 * React elements are immutable, so this one can appear in several places on the page.
 */
const arrow = <Icons name="arrow_right" size={28} color="black" style={styles.ml8} />;

/**
 * `value` is `undefined` until the totals have loaded. A loaded zero has to arrive as 0.
 */
const PendingAmount = ({ value, onPress }: { value?: number | string; onPress: () => unknown }) => (
  <Column flex style={styles.ptb16} onPress={onPress}>
    <Figure value={value} size={88} color="black" />
    <Row centerV>
      <Text size={28} lineHeight={40} color="black">
        待结算(元)
      </Text>
      {arrow}
    </Row>
  </Column>
);

/**
 * Loads a chart's data. If there is none, returns `emptyData`, because `undefined` means that the data is
 * still loading.
 */
function useChart<Data>(request: () => Promise<{ data: Data | null }>, emptyData: Data, days: object) {
  // `days` only triggers a reload; `request` has to read the period itself. `??` replaces `null`
  // and `undefined`, so an empty list or object from the server stays as it is.
  return useRequest(async () => ({ data: (await request()).data ?? emptyData }), [days], { quiet: true });
}

/** This month's unsettled income, with charts by day and by source. */
export default observer(function SettlementPage() {
  // `params` and `fetchInfo` are called apart from the store object, so they must not depend on
  // being called as its methods.
  const { figures, range, params, fetchInfo } = rootStore.unSettlement;
  // The result is read from `figures`, not from `totals.data`. `totals` serves for the failure
  // display and for reloading.
  const totals = useLoad(fetchInfo, [range]);
  const days = useChart(() => earningService.getEarningStatistics(params()), [], range);
  const sources = useChart(() => earningService.getEarningPieChart(params()), {}, range);
  const requests = [totals, days, sources];
  // Reloads all three, because a changed order can affect the totals as well as both charts.
  useOrderChanges(() => requests.map(({ reload }) => reload()));
  return (
    <RefreshablePage requests={requests}>
      <Card color="brand" style={[styles.plr32, styles.pt28]}>
        <Text size={28} lineHeight={40} color="black">
          {dottedDate(range.from)}至{dottedDate(range.to)}
        </Text>
        <Row style={styles.mb8}>
          <PendingAmount value={figures && toYuan(figures.turnover)} onPress={() => open('Turnover', true)} />
          <PendingAmount
            value={figures && (figures.ground_time || 0)}
            onPress={() => open('Turnover', false)}
          />
        </Row>
        <Row
          spread
          centerV
          height={96}
          bcolor={colors.black20}
          style={styles.bwt2}
          onPress={() => open('UnSettlement', true)}
        >
          <Text bold size={32} color="black">
            去结算
          </Text>
          {arrow}
        </Row>
      </Card>
      <ChartCard title="收益情况">
        <DailyIncomeChart height={252} days={days.data} />
      </ChartCard>
      <ChartCard title="收益百分比">
        <IncomePieChart sources={sources.data} />
      </ChartCard>
    </RefreshablePage>
  );
});
