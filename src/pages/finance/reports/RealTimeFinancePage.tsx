import { Card, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Amount } from '@/components/Amount';
import { Group } from '@/components/form/FormPage';
import type { BusinessFeeItem } from '@/stores/finance/reportService';
import { BusinessFeeRow } from './BusinessFeeRow';
import { ActionLabel, monthTitle, PeriodButton, pickPeriod, ReportView, UnitNote } from './parts';

const styles = createStyle({
  grid: { paddingVertical: 12, paddingHorizontal: 16 },
  cell: { paddingVertical: 20, paddingHorizontal: 16, gap: 8 },
  figure: { gap: 16 },
});

const figures = [
  { label: '预收账款(会员卡)', field: 'advance_money', list_type: 'advance' },
  { label: '货币资金(当月流水)', field: 'bill_money', list_type: 'currency' },
  { label: '营业收入(已结束订单)', field: 'earning_money', list_type: 'earning' },
  { label: '营业费用(房租、工资等)', field: 'cost_money', list_type: undefined },
] as const;

const FinanceFigureCell = observer(({ label, field, list_type }: (typeof figures)[number]) => {
  const { financy, billCustom } = rootStore;
  const { data } = financy.realTime;
  const month = financy.getRealTimeSelectedMonth;
  const params = {
    list_type,
    total_fee: data?.[field],
    stadium_id: currentScope().venue,
    valid_time_start: month?.date_start ?? '',
    valid_time_end: month?.date_end ?? '',
  };
  const open =
    list_type && month && billCustom.toListForFinance({ params, label, name: label, settle: true });
  return (
    <Column width="50%" style={styles.cell} onPress={open}>
      <Text size={28} color="text2">
        {label}
      </Text>
      <Row centerV style={styles.figure}>
        <Amount
          fen={data === undefined ? undefined : (data?.[field] ?? 0)}
          size={64}
          color="black"
          unit=""
          room={8}
        />
        {list_type && <ActionLabel text="详情" />}
      </Row>
    </Column>
  );
});

const Fees = ({ title, items }: { title: string; items?: BusinessFeeItem[] | null }) =>
  items?.length ? (
    <Group title={title}>
      {items.map((item, index) => (
        <BusinessFeeRow key={index} item={item} />
      ))}
    </Group>
  ) : null;

/** The main totals of a month, and the fees and other income that the manager fills in. */
export const RealTimeFinance = observer(() => {
  const { financy } = rootStore;
  const { realTime } = financy;

  async function chooseMonth() {
    const picked = await pickPeriod(await financy.monthsToPick(), financy.realTimeMonthIndex);
    if (picked !== undefined) financy.selectMonths({ realTimeMonthIndex: picked });
  }

  return (
    <ReportView
      figures={realTime}
      load={financy.fetchRealTimeFinance}
      isDue={() => realTime.needsLoad}
      head={
        <Row centerV spread style={styles.plr32}>
          <PeriodButton
            title={financy.getRealTimeSelectedMonth?.title ?? monthTitle(0)}
            onPress={chooseMonth}
          />
          <UnitNote />
        </Row>
      }
    >
      <Card row wrap color="white" style={styles.grid}>
        {figures.map((figure) => (
          <FinanceFigureCell key={figure.field} {...figure} />
        ))}
      </Card>
      <Fees title="营业费用" items={realTime.data?.items} />
      <Fees title="其他营业收入" items={realTime.data?.income_items} />
    </ReportView>
  );
});

export default function RealTimeFinancePage() {
  useEffect(() => rootStore.financy.resetRobot, []);
  return (
    <SafeView>
      <RealTimeFinance />
    </SafeView>
  );
}
