import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { thisMonth } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { action, observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { RecordList } from '@/pages/finance/records/RecordList';
import { type ReturnParams, useReturnTo } from '@/pages/finance/records/useReturnTo';
import type { SettlementRecordRow } from '@/stores/finance/types';
import { settlementService } from '@/stores/orders/settlementService';
import { venueIdOf } from '@/stores/venueParams';
import { InvoiceRow } from './InvoiceRow';
import { amountOf } from './selection';

export interface InvoiceIndexParams extends ReturnParams {
  /** The month to show first, as "YYYY-MM". Defaults to the current month. */
  prevMonth?: string;
  /** Whether to select every record as it loads. */
  selectedAll?: boolean;
  /** Comma-separated ids of the selected records, to restore the selection after a reload in the browser. */
  settleIds?: string;
}

/**
 * Lets the manager select settlement records that have no invoice yet, month by month. Changing the month
 * keeps the selection.
 */
export default observer(function InvoiceIndexPage(screen: ScreenProps<'InvoiceIndexPage'>) {
  const { navigation } = screen;
  const params = getParams(screen);
  const [{ prevMonth, selectedAll, settleIds, fromPage, to }] = useState(params);
  const selectsAll = String(selectedAll) === 'true';
  const page_size = selectsAll || settleIds ? 100 : 20;
  /** Ids of selected records whose rows haven't loaded yet, for example after a reload in the browser. */
  const [pendingIds] = useState(() => new Set(settleIds?.split(',').map(Number)));
  /**
   * The month and page on which each record was loaded. `selectedAll` only selects records that aren't in
   * this map yet, so that it doesn't reselect those that the manager has deselected.
   */
  const [loadedPages] = useState(() => new Map<number, { month: string; page: number }>());
  const shownMonth = useRef('');
  const [month, setMonth] = useState(() => prevMonth || thisMonth());
  const { venue } = currentScope();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another venue begins without a choice
  const chosen = useMemo(() => observable.map<number, SettlementRecordRow>({}, { deep: false }), [venue]);
  useReturnTo(navigation, { to });

  const ids = [...chosen.keys(), ...pendingIds].join() || undefined;
  useEffect(() => {
    if (params.prevMonth !== month || params.settleIds !== ids)
      // Drop `selectedAll` once any record is selected. Otherwise, a reload in the browser would select all
      // records again, even those that the manager has deselected.
      navigation.setParams({ prevMonth: month, settleIds: ids, ...(ids && { selectedAll: undefined }) });
  }, [navigation, params.prevMonth, params.settleIds, month, ids]);

  const take = action((rows: SettlementRecordRow[], page: number) => {
    // A reloaded list no longer contains records that have been invoiced in the meantime. So the selected
    // records of this page go back to `pendingIds`, and only those that load again stay selected. If this
    // page isn't full, no later pages will load, so their records go back too.
    const mustReload = (at?: { month: string; page: number }) =>
      at?.month === month && (at.page === page || (at.page > page && rows.length < page_size));
    for (const id of [...chosen.keys()])
      if (mustReload(loadedPages.get(id)) && chosen.delete(id)) pendingIds.add(id);
    const newlySelected = rows.filter(
      ({ id }) => pendingIds.delete(id) || (selectsAll && !loadedPages.has(id)),
    );
    chosen.merge(newlySelected.map((row) => [row.id, row] as const));
    for (const { id } of rows) loadedPages.set(id, { month, page });
    if (page > 1) return;
    const isReload = shownMonth.current === month;
    shownMonth.current = month;
    for (const id of [...pendingIds, ...(isReload ? chosen.keys() : [])]) ignoreFailure(recheckRecord(id));
  });

  /**
   * Rechecks a selected record that isn't among the loaded rows of the month on screen, such as one from
   * another month. It stays selected only if it still has no invoice.
   */
  async function recheckRecord(id: number) {
    if (loadedPages.get(id)?.month === month) return;
    const { data: row } = await ifSameVenue(settlementService.getSettlementInfo(id));
    const lacksInvoice = row && venueIdOf(row) === venue && !Number(row.invoice_status);
    runInAction(() => {
      if (!pendingIds.delete(id) && !chosen.has(id)) return;
      if (lacksInvoice) chosen.set(id, row);
      else chosen.delete(id);
    });
  }

  const settleMap = Object.fromEntries(chosen);
  const chosenSum = { label: `已选 ${chosen.size} 条　合计：`, fen: amountOf(settleMap) };
  return (
    <SafeView
      bottomBar={
        <BottomBar
          text="开发票"
          missing={!chosen.size && '请选择转出记录'}
          onPress={() => rootStore.nav.navigate('InvoiceCreatePage', { settleMap, fromPage })}
        />
      }
    >
      <RecordList
        unit="month"
        period={month}
        onChange={setMonth}
        invoice_status={0}
        page_size={page_size}
        empty="暂无资料"
        below={chosen.size ? [chosenSum] : undefined}
        onRows={take}
        renderRow={(row) => <InvoiceRow row={row} chosen={chosen} />}
      />
    </SafeView>
  );
});
