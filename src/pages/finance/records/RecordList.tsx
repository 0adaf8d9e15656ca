import type { PagedList } from 'kovan-component/list/RefreshView';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef, useState } from 'react';
import { ListCard } from '@/components/list/ListCard';
import { PeriodButton, type PeriodButtonProps } from '@/components/list/PeriodButton';
import { type Sum, TotalsBar } from '@/components/list/TotalsBar';
import { useRemoteOrderChanges } from '@/components/screen/useReloadOn';
import type { SettlementMonthTotals, SettlementRecordRow } from '@/stores/finance/types';
import { settlementService } from '@/stores/orders/settlementService';
import { useSettleAccountListRef } from './settleAccountListRefs';

interface RecordListProps extends PeriodButtonProps {
  renderRow: (row: SettlementRecordRow) => ReactNode;
  /** 0 lists only the records without an invoice, -1 (the default) lists all. */
  invoice_status?: number;
  page_size?: number;
  empty?: string;
  /** Which of the period's totals the bar below the list shows. */
  sum?: 'total' | 'fee';
  /** Sums in a second line of the bar below the list. */
  below?: Sum[];
  /** Receives the rows of each page that loads, and page 1 again whenever the list reloads. */
  onRows?: (rows: SettlementRecordRow[], page: number) => void;
}

/** The venue's settlement records of a month or a year, with their count and sum at the foot. */
export const RecordList = observer((props: RecordListProps) => {
  const { unit, period, onChange, renderRow, below, onRows } = props;
  const { invoice_status = -1, page_size = 16, empty = '暂无记录', sum = 'total' } = props;
  const { venue } = currentScope();
  const queryKey = `${venue} ${period}`;
  const [loaded, setLoaded] = useState<{ queryKey: string; totals?: SettlementMonthTotals }>();
  const [list, setList] = useState<PagedList<SettlementRecordRow>>();
  useSettleAccountListRef(list);
  // Reload when others have changed orders and when the app returns to the foreground, because a transfer may
  // have been audited in the meantime. Don't reload if `onRows` is set: the manager is then selecting rows,
  // which mustn't change.
  useRemoteOrderChanges(() => onRows || list?.pull());
  const latestRequestId = useRef(0);

  /** Loads the totals without holding up the rows. If this fails, the period's previous totals stay. */
  async function loadTotals(isNewest: () => boolean) {
    const request = settlementService.getSettlementRecordTotalEarning(venue, period, { invoice_status });
    const totals = (await ignoreFailure(request))?.data ?? undefined;
    if (isNewest()) setLoaded((old) => (!totals && old?.queryKey === queryKey ? old : { queryKey, totals }));
  }

  async function load(page: number) {
    const requestId = ++latestRequestId.current;
    const isNewest = () => requestId === latestRequestId.current;
    loadTotals(isNewest);
    const query = { page, page_size, stadium_id: venue, month: period, invoice_status };
    const { data } = await ifSameVenue(settlementService.getSettlementList(query));
    const rows = data?.data ?? [];
    if (isNewest()) onRows?.(rows, page);
    return { rows, totals: { count: data?.total } };
  }

  const { totals, queryKey: loadedKey } =
    loaded?.queryKey === queryKey ? loaded : { totals: undefined, queryKey: '' };
  return (
    <>
      <PeriodButton
        unit={unit}
        period={period}
        onChange={(chosen) => (chosen === period ? list?.pull() : onChange(chosen))}
      />
      <ListCard
        queryKey={queryKey}
        load={load}
        empty={empty}
        perpage={page_size}
        getRef={setList}
        renderItem={({ item }) => renderRow(item)}
        footer={(page) => (
          <TotalsBar
            unit="条"
            count={page?.count ?? totals?.counts}
            sums={[{ label: '合计：', fen: totals && (Number(totals[sum]) || 0) }]}
            below={below && [below]}
            failed={Boolean(loadedKey)}
          />
        )}
      />
    </>
  );
});
