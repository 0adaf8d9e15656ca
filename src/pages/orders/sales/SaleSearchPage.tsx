import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { noResults } from '../filter/emptyList';
import { SearchScreen } from '../filter/OrderSearch';
import { useSearch } from '../filter/useFilter';
import { VipRechargeList } from './VipRechargeList';

export default function SaleSearchPage({ navigation }: ScreenProps) {
  const { billRecharge } = rootStore;
  const submitted = useSearch(billRecharge, () => billRecharge.getParams);
  return (
    <SearchScreen filter={billRecharge} navigation={navigation}>
      {submitted && (
        <VipRechargeList
          {...submitted}
          isBlank={!submitted.query.search_key}
          empty={noResults(billRecharge.filterSummary)}
        />
      )}
    </SearchScreen>
  );
}
