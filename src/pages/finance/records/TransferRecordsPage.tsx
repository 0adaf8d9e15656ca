import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { thisMonth } from 'kovan-util/clock';
import { useEffect, useState } from 'react';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { openRecordRow, recordTime } from '@/stores/finance/openRecord';
import { RecordList } from './RecordList';
import { StateMarks } from './StateMarks';
import { isMonthStatement } from './states';
import { useReturnTo } from './useReturnTo';

/** Transfers out of the venue's account in a month. */
export default function TransferRecordsPage(screen: ScreenProps<'SettledAccount'>) {
  const { navigation } = screen;
  const params = getParams(screen);
  const { prevMonth } = params;
  const [month, setMonth] = useState(() => prevMonth || thisMonth());
  // Keep the parameters with which the screen was opened, because returning from the invoices page replaces
  // them.
  const [initialParams] = useState(params);
  useReturnTo(navigation, { ...initialParams, ...params });
  // Writes the month into the parameters. The header's link reads it from there, to open the invoices of the
  // month on screen.
  useEffect(() => {
    if (prevMonth !== month) navigation.setParams({ prevMonth: month });
  }, [navigation, prevMonth, month]);
  return (
    <SafeView>
      <RecordList
        unit="month"
        period={month}
        onChange={setMonth}
        renderRow={(row) => (
          <TwoLineRow
            arrow
            title={`申请时间 ${recordTime(row.created_time)}`}
            detail={<StateMarks record={row} />}
            value={<RowAmount fen={Number(row.earning)} />}
            onPress={() => openRecordRow(row, (record) => (isMonthStatement(record) ? '结算对账单' : ''))}
          />
        )}
      />
    </SafeView>
  );
}
