import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { noResults } from '../filter/emptyList';
import { SearchScreen } from '../filter/OrderSearch';
import { useSearch } from '../filter/useFilter';
import { VipRechargeList } from './VipRechargeList';

export default function SaleSearchPage({ navigation }: ScreenProps) {
  const { billRecharge } = rootStore;
  const asked = useSearch(billRecharge, () => billRecharge.getParams);
  return (
    <SearchScreen filter={billRecharge} navigation={navigation}>
      {asked && (
        <VipRechargeList
          {...asked}
          isBlank={!asked.query.search_key}
          empty={noResults(billRecharge.filterSummary)}
        />
      )}
    </SearchScreen>
  );
}
