import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { type ComponentType, useMemo } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { settleTypes } from '@/stores/finance/codes';
import { SettlementRecord } from '@/stores/finance/settlementRecord';
import { TimeCaption } from '../rows';
import { titles } from '../statement/lineStyles';
import { helpModes, SettleHelpModal } from '../statement/SettleHelpModal';
import { SplitCards } from '../statement/SplitCards';
import { StatementLines } from '../statement/StatementLines';
import { MonthLine, TotalCard } from '../statement/TotalCard';
import { StateMarks } from './StateMarks';
import { feesToPay } from './states';

interface Props {
  record: SettlementRecord;
  venue: number;
  settledAt?: string;
}

const linesOf = ({ list }: SettlementRecord, venue: number) => ({
  lines: list.data,
  settledFor: venue,
  titleOf: titles.byLabel,
});

const explainArrival = () => SettleHelpModal.show(0, helpModes.monthArrival);

const SplitRecord = ({ record, venue }: Props) => (
  <SplitCards
    {...linesOf(record, venue)}
    fees={
      <TotalCard
        heading="支付金额"
        fen={0 - feesToPay(record.list.data)}
        onHelp={() => SettleHelpModal.show(0, helpModes.fees)}
      />
    }
    paidOut={<TotalCard heading="已分配到账金额" fen={record.pure_earning} onHelp={explainArrival} />}
  />
);

const MonthRecord = ({ record, venue }: Props) => (
  <>
    <TotalCard
      heading={record.settle_type === settleTypes.aiMonth ? '本月到账金额' : '到账金额'}
      fen={record.pure_earning}
      onHelp={explainArrival}
    />
    <StatementLines {...linesOf(record, venue)} styleName="month" />
  </>
);

const TransferRecord = ({ record, venue, settledAt }: Props) => (
  <>
    {settledAt ? <TimeCaption text={`转出时间：${settledAt}`} /> : null}
    <TotalCard heading="转出金额" fen={record.pure_earning}>
      <StateMarks record={record} />
    </TotalCard>
    <StatementLines {...linesOf(record, venue)} styleName="income" all />
  </>
);

const bodies: Record<number, ComponentType<Props>> = {
  [settleTypes.split]: SplitRecord,
  [settleTypes.aiMonth]: MonthRecord,
  [settleTypes.aiBank]: MonthRecord,
};

/** A settlement record with its lines. Open it with `openRecord`, which loads the record first. */
export default function RecordPage(screen: ScreenProps<'SettledAccountDetail'>) {
  const { record: loadedRecord, venue, settledAt } = getParams(screen);
  const record = useMemo(() => loadedRecord && SettlementRecord.of(loadedRecord), [loadedRecord]);
  if (!record || !venue)
    return (
      <SafeView>
        <Empty text="暂无记录" />
      </SafeView>
    );
  const Body = bodies[record.settle_type] ?? TransferRecord;
  return (
    <CardPage>
      {record.settle_type >= settleTypes.split && <MonthLine start={record.date_from} />}
      <Body record={record} venue={venue} settledAt={settledAt} />
      <SettleHelpModal />
    </CardPage>
  );
}
