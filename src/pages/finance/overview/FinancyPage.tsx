import { Card, Row } from 'kovan-component/layout';
import { Failed } from 'kovan-component/states';
import { Tabs } from 'kovan-component/tabs/Tabs';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { dottedDate } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import { explainPopup } from '@/components/dialog/ExplainPopup';
import { openEntry } from '@/components/entry';
import { rangeKinds } from '@/stores/finance/DateRangeStore';
import { ChartCard } from './ChartCard';
import { DailyIncomeChart } from './DailyIncomeChart';
import { IncomePieChart } from './IncomePieChart';
import { RefreshablePage } from './RefreshablePage';
import { useSummary } from './summary';

const TotalIncomeHelpModal = explainPopup('total_income_question_modal', [
  ['累计收入：', '是指场馆在该时段完成的所有订单金额合计'],
]);
const DailyIncomeHelpModal = explainPopup('daily_income_question_modal', [
  ['日收入情况：', '指该时段每日完成的所有订单金额合计'],
]);

const RangeTabs = observer(() => {
  const { types, selected_type, setType } = rootStore.financy;
  const color = selected_type === rangeKinds.month ? 'brand' : 'text2Dark';
  const arrow = <Icons name="arrow_down" size={24} color={color} />;
  return (
    <Tabs
      spread
      tabs={types.map(({ id, label }) => ({ label, after: id === rangeKinds.month && arrow }))}
      index={selected_type}
      activeTextStyle={styles.cbrand}
      onChange={(index) => setType(types[index].id)()}
    />
  );
});

const RangeDate = observer(({ isStart }: { isStart: boolean }) => {
  const { from, to, selected_type, tapSelectCustom } = rootStore.financy;
  const day = dottedDate(isStart ? from : to);
  const pickerProps = selected_type === rangeKinds.custom && {
    onPress: tapSelectCustom(isStart),
    accessibilityLabel: `${isStart ? '开始时间' : '结束时间'} ${day}`,
  };
  return (
    <Row centerV height={96} {...pickerProps}>
      <Text size={28} color={pickerProps ? 'black' : 'text2'}>
        {day}
      </Text>
      {pickerProps && <Icons name="arrow_down" size={20} color="text2" style={styles.ml6} />}
    </Row>
  );
});

const TotalIncome = observer(({ fen }: { fen?: number }) => {
  const isFuture = rootStore.financy.selected_type === rangeKinds.nextWeek;
  return (
    <Card color="white" style={[styles.plr32, styles.pb16]}>
      <Row centerV>
        <Row flex centerV height={96} onPress={() => TotalIncomeHelpModal.open()}>
          <Text bold size={32} color="black" style={styles.mr8}>
            {isFuture ? '预收入' : '累计收入'}
          </Text>
          {!isFuture && <Icons name="help" size={32} color="text2" />}
        </Row>
        <RangeDate isStart />
        <Text size={28} color="text2">
          {' - '}
        </Text>
        <RangeDate isStart={false} />
      </Row>
      <Row
        spread
        centerV
        accessibilityLabel={fen === undefined ? '收入明细' : undefined}
        onPress={() => openEntry({ to: 'AccumulateIncome' })}
      >
        <Amount fen={fen} size={104} room={10} color={Number(fen) < 0 ? 'danger' : 'black'} />
        <Icons name="arrow_right" size={28} color="hint" />
      </Row>
    </Card>
  );
});

/** The venue's income in the chosen days: in total, by day and by source. */
export default observer(function FinancyPage() {
  const { data, failure, reload } = useSummary();
  const { from, to } = rootStore.financy;
  return (
    <RefreshablePage requests={[{ reload, failure: data && failure }]} header={<RangeTabs />}>
      <TotalIncome fen={data && (Number(data.month_summary?.total_money) || 0)} />
      {failure && !data ? (
        <Failed failure={failure} onRetry={reload} />
      ) : (
        <>
          <ChartCard title="日收入情况" unit="(元)" onHelp={() => DailyIncomeHelpModal.open()}>
            <DailyIncomeChart key={from + to} height={400} days={data && (data.day_summary?.items ?? [])} />
          </ChartCard>
          <ChartCard title="收入分析" unit="(元)">
            <IncomePieChart sources={data && (data.pie_summary ?? {})} />
          </ChartCard>
        </>
      )}
      <TotalIncomeHelpModal />
      <DailyIncomeHelpModal />
    </RefreshablePage>
  );
});
