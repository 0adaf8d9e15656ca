import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import type { Range } from '@/stores/finance/DateRangeStore';
import type { IncomeKind } from '@/stores/finance/incomeTypes';
import { kindTitles } from '@/stores/finance/settlement';
import { DaysLine, KindRow } from './parts';
import { useLoaded } from './useLoad';

/** The overview has loaded them, unless a link opened the page or another venue was chosen. */
export function useKinds() {
  const { settlement } = rootStore;
  return useLoaded(
    () => settlement.loaded,
    () => settlement.fetchInfo(true),
  );
}

/** The income by kind, each leading to its orders. Days other than those of the sum `above` are named. */
export const KindRows = observer(({ above }: { above: Range }) => {
  const { loaded, setBillParams } = rootStore.settlement;
  return (
    <>
      {loaded && (loaded.range.from !== above.from || loaded.range.to !== above.to) && (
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
