import { rootStore } from 'kovan-state/rootStore';
import { saleService } from '@/stores/orders/saleService';
import { AllTimeLine } from '../filter/AllTimeLine';
import { emptyStateOf } from '../filter/emptyList';
import { useFilter } from '../filter/useFilter';
import { BarButtons, creditedText } from '../list/BillSummaryBar';
import { exportList } from '../list/exportList';
import { VipRechargeFilterBar } from './VipRechargeFilterBar';
import { VipRechargeList } from './VipRechargeList';

const currentMonthPreset = 1;

/** The membership cards that the venue has sold, with search and filters. */
export function VipRecharge({ isShown }: { isShown: boolean }) {
  const { billRecharge } = rootStore;
  const submitted = useFilter(billRecharge, currentMonthPreset, () => billRecharge.getParams);
  if (!submitted) return null;
  const buttons = (
    <BarButtons ops={{ 导出: () => exportList(() => saleService.getSalesExport(submitted.query)) }} />
  );
  return (
    <VipRechargeFilterBar>
      <VipRechargeList
        {...submitted}
        isShown={isShown}
        renderHeader={(count) => count > 0 && <AllTimeLine filter={billRecharge} />}
        empty={emptyStateOf(billRecharge)}
        summary={{ text: creditedText, children: buttons }}
      />
    </VipRechargeFilterBar>
  );
}
