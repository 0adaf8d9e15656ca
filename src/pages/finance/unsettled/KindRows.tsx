import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import type { DayRange } from '@/stores/finance/DateRangeStore';
import type { IncomeKind } from '@/stores/finance/incomeTypes';
import { kindTitles } from '@/stores/finance/settlement';
import { DaysLine, KindRow } from './parts';
import { useCachedLoad } from './useLoad';

/**
 * Loads the income from each kind of order if the store doesn't have it yet, for instance because the page
 * was opened by a link or the manager has switched venues.
 */
export function useIncomeByKind() {
  const { settlement } = rootStore;
  return useCachedLoad(
    () => settlement.loaded,
    () => settlement.fetchInfo(true),
  );
}

/**
 * The income from each kind of order. Tapping a row opens its orders. Also shows the orders' period if it
 * differs from `totalRange`, the period of the page's total.
 */
export const KindRows = observer(({ totalRange }: { totalRange: DayRange }) => {
  const { loaded, setBillParams } = rootStore.settlement;
  return (
    <>
      {loaded && (loaded.range.from !== totalRange.from || loaded.range.to !== totalRange.to) && (
        <DaysLine label="订单日期" range={loaded.range} />
      )}
      <Group>
        {(Object.keys(kindTitles) as IncomeKind[]).map((kind) => (
          <KindRow
            key={kind}
            title={kindTitles[kind]}
            count={loaded && (Number(loaded.kinds[kind]?.count) || 0)}
            fen={loaded && (Number(loaded.kinds[kind]?.cost) || 0)}
            minus={kind === 'cancel_bill'}
            onPress={loaded && setBillParams(kind)}
          />
        ))}
        <KindRow title="非球类收益" count={0} fen={0} />
      </Group>
    </>
  );
});
