import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { thisMonth } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { action, observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { RecordList } from '@/pages/finance/records/RecordList';
import { type ReturnParams, useReturnTo } from '@/pages/finance/records/useReturnTo';
import type { SettlementRecordRow } from '@/stores/finance/types';
import { venueOf } from '@/stores/ofVenue';
import { settlementService } from '@/stores/orders/settlementService';
import { InvoiceRow } from './InvoiceRow';
import { amountOf } from './selection';

export interface InvoiceIndexParams extends ReturnParams {
  /** "YYYY-MM" */
  prevMonth?: string;
  /** Chooses every record that is loaded. */
  selectedAll?: boolean;
  /** What is chosen, for a reload: ids with commas between. */
  settleIds?: string;
}

/** The records of a month that lack an invoice, to choose from. The choice outlasts a change of the month. */
export default observer(function InvoiceIndexPage(screen: ScreenProps<'InvoiceIndexPage'>) {
  const { navigation } = screen;
  const given = getParams(screen);
  const [{ prevMonth, selectedAll, settleIds, fromPage, to }] = useState(given);
  const takesAll = String(selectedAll) === 'true';
  const page_size = takesAll || settleIds ? 100 : 20;
  /** Chosen before a reload; their rows are still to come. */
  const [awaited] = useState(() => new Set(settleIds?.split(',').map(Number)));
  /** On which page each record has come. With `selectedAll` it is chosen then, and not again once it was left out. */
  const [places] = useState(() => new Map<number, { month: string; page: number }>());
  const shownMonth = useRef('');
  const [month, setMonth] = useState(() => prevMonth || thisMonth());
  const { venue } = currentScope();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another venue begins without a choice
  const chosen = useMemo(() => observable.map<number, SettlementRecordRow>({}, { deep: false }), [venue]);
  useReturnTo(navigation, { to });

  const ids = [...chosen.keys(), ...awaited].join() || undefined;
  useEffect(() => {
    if (given.prevMonth !== month || given.settleIds !== ids)
      // From the first choice on a reload takes that, also when it has become empty.
      navigation.setParams({ prevMonth: month, settleIds: ids, ...(ids && { selectedAll: undefined }) });
  }, [navigation, given.prevMonth, given.settleIds, month, ids]);

  const take = action((rows: SettlementRecordRow[], page: number) => {
    // Read anew, what has got its invoice since doesn't come again. Behind a page that isn't full nothing comes.
    const isDue = (at?: { month: string; page: number }) =>
      at?.month === month && (at.page === page || (at.page > page && rows.length < page_size));
    for (const id of [...chosen.keys()]) if (isDue(places.get(id)) && chosen.delete(id)) awaited.add(id);
    const found = rows.filter(({ id }) => awaited.delete(id) || (takesAll && !places.has(id)));
    chosen.merge(found.map((row) => [row.id, row] as const));
    for (const { id } of rows) places.set(id, { month, page });
    if (page > 1) return;
    const isReadAnew = shownMonth.current === month;
    shownMonth.current = month;
    for (const id of [...awaited, ...(isReadAnew ? chosen.keys() : [])]) quietly(readElsewhere(id));
  });

  /** What was chosen in another month doesn't come with these rows, and may have got its invoice since. */
  async function readElsewhere(id: number) {
    if (places.get(id)?.month === month) return;
    const { data: row } = await inScope(settlementService.getSettlementInfo(id));
    const lacksInvoice = row && venueOf(row) === venue && !Number(row.invoice_status);
    runInAction(() => {
      if (!awaited.delete(id) && !chosen.has(id)) return;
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
