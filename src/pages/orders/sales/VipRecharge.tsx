import { rootStore } from 'kovan-state/rootStore';
import { saleService } from '@/stores/orders/saleService';
import { AllTimeLine } from '../filter/AllTimeLine';
import { emptyUnder } from '../filter/emptyList';
import { useFilter } from '../filter/useFilter';
import { BarButtons, creditedText } from '../list/BillSummaryBar';
import { exportList } from '../list/exportList';
import { VipRechargeFilterBar } from './VipRechargeFilterBar';
import { VipRechargeList } from './VipRechargeList';

const thisMonth = 1;

/** The cards that the venue has sold, under search and filters. */
export function VipRecharge({ isShown }: { isShown: boolean }) {
  const { billRecharge } = rootStore;
  const asked = useFilter(billRecharge, thisMonth, () => billRecharge.getParams);
  if (!asked) return null;
  const buttons = (
    <BarButtons ops={{ 导出: () => exportList(() => saleService.getSalesExport(asked.query)) }} />
  );
  return (
    <VipRechargeFilterBar>
      <VipRechargeList
        {...asked}
        isShown={isShown}
        renderHeader={(count) => count > 0 && <AllTimeLine filter={billRecharge} />}
        empty={emptyUnder(billRecharge)}
        summary={{ text: creditedText, children: buttons }}
      />
    </VipRechargeFilterBar>
  );
}
