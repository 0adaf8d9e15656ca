import type { PagedList } from 'kovan-component/list/RefreshView';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef, useState } from 'react';
import { ListCard } from '@/components/list/ListCard';
import { PeriodButton, type PeriodButtonProps } from '@/components/list/PeriodButton';
import { type Sum, TotalsBar } from '@/components/list/TotalsBar';
import { useOrderNews } from '@/components/screen/useReloadOn';
import type { SettlementMonthTotals, SettlementRecordRow } from '@/stores/finance/types';
import { settlementService } from '@/stores/orders/settlementService';
import { useSettleAccountListRef } from './settleAccountListRefs';

interface RecordListProps extends PeriodButtonProps {
  renderRow: (row: SettlementRecordRow) => ReactNode;
  /** 0 for the records without an invoice. */
  invoice_status?: number;
  page_size?: number;
  empty?: string;
  /** Which of the totals stands in the bar. */
  sum?: 'total' | 'fee';
  /** A second line of the bar. */
  below?: Sum[];
  /** Gets each page that is drawn, the first one also whenever all are read anew. */
  onRows?: (rows: SettlementRecordRow[], page: number) => void;
}

/** The venue's records of a month or a year, over their count and sum. */
export const RecordList = observer((props: RecordListProps) => {
  const { unit, period, onChange, renderRow, below, onRows } = props;
  const { invoice_status = -1, page_size = 16, empty = '暂无记录', sum = 'total' } = props;
  const { venue } = currentScope();
  const asked = `${venue} ${period}`;
  const [held, setHeld] = useState<{ asked: string; totals?: SettlementMonthTotals }>();
  const [list, setList] = useState<PagedList<SettlementRecordRow>>();
  useSettleAccountListRef(list);
  // A transfer may have been audited while the phone was away. Rows that are being chosen stay as they are.
  useOrderNews(() => onRows || list?.pull());
  const newest = useRef(0);

  /** The rows don't wait for these. When they fail, the former ones of this period stand. */
  async function loadTotals(isNewest: () => boolean) {
    const request = settlementService.getSettlementRecordTotalEarning(venue, period, { invoice_status });
    const totals = (await quietly(request))?.data ?? undefined;
    if (isNewest()) setHeld((old) => (!totals && old?.asked === asked ? old : { asked, totals }));
  }

  async function load(page: number) {
    const turn = ++newest.current;
    const isNewest = () => turn === newest.current;
    loadTotals(isNewest);
    const query = { page, page_size, stadium_id: venue, month: period, invoice_status };
    const { data } = await inScope(settlementService.getSettlementList(query));
    const rows = data?.data ?? [];
    if (isNewest()) onRows?.(rows, page);
    return { rows, totals: { count: data?.total } };
  }

  const { totals, asked: answered } = held?.asked === asked ? held : { totals: undefined, asked: '' };
  return (
    <>
      <PeriodButton
        unit={unit}
        period={period}
        onChange={(chosen) => (chosen === period ? list?.pull() : onChange(chosen))}
      />
      <ListCard
        question={asked}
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
            failed={Boolean(answered)}
          />
        )}
      />
    </>
  );
});
