import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { orderEvent } from '@/stores/orders/changes';
import { settlementService } from '@/stores/orders/settlementService';
import type { BillRecord } from '@/stores/orders/types';
import { BillCard } from '../list/BillCard';

const page_size = 6;

/** The orders behind one kind of income, for the period that the `settlement` store has loaded. */
export default observer(function BillSettlementList() {
  const query = rootStore.settlement.bill_params;
  return (
    <SafeView>
      <RefreshView<BillRecord>
        flex
        contentStyle={styles.pt16}
        queryKey={query}
        perpage={page_size}
        api={(page) => settlementService.getSettlementBillList({ page, page_size, ...query })}
        getRef={useReloadOn(orderEvent)}
        loadingText="加载中..."
        empty="找不到符合结果"
        renderItem={({ item }) => <BillCard item={item} />}
      />
    </SafeView>
  );
});
