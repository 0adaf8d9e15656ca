import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { formatTime } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { openRecordRow, recordTime } from '@/stores/finance/openRecord';
import type { SettlementRecordRow as Row } from '@/stores/finance/types';
import { RecordList } from './RecordList';
import { isMonthStatement } from './states';
import { useReturnTo } from './useReturnTo';

const payments = {
  label: ({ audit_time }: Row) => `支付时间 ${recordTime(audit_time)}`,
  amount: 'fee',
  sum: 'fee',
  titleOf: () => '支付记录详情',
} as const;

const earnings = {
  label: ({ date_from }: Row) => `记录时间 ${formatTime('YYYY.MM', date_from)}`,
  amount: 'earning',
  sum: 'total',
  titleOf: (record: Partial<Row>) => (isMonthStatement(record) ? '结算对账单' : '场馆收入详情'),
} as const;

/**
 * The venue's settlement records of one year. They show its earnings or, if its features are locked at level
 * 1 (see `hasLimitAI`), the fees that it has paid.
 */
export default observer(function YearRecordsPage(screen: ScreenProps<'SettledAccountAI'>) {
  const [year, setYear] = useState(() => now().format('YYYY'));
  useReturnTo(screen.navigation, getParams(screen));
  const { label, amount, sum, titleOf } = rootStore.stadium.hasLimitAI(true, 1) ? payments : earnings;
  return (
    <SafeView>
      <RecordList
        unit="year"
        period={year}
        onChange={setYear}
        sum={sum}
        renderRow={(row) => (
          <TwoLineRow
            arrow
            title={label(row)}
            value={<RowAmount fen={Number(row[amount]) || 0} />}
            onPress={() => openRecordRow(row, titleOf)}
          />
        )}
      />
    </SafeView>
  );
});
