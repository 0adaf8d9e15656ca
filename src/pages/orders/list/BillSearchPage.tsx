import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { billService } from '@/stores/orders/billService';
import type { BillPage, BillRecord } from '@/stores/orders/types';
import { noResults } from '../filter/emptyList';
import { SearchScreen } from '../filter/OrderSearch';
import { useSearch } from '../filter/useFilter';
import { BillCard } from './BillCard';
import { cardsPerPage, pageParams } from './billListParams';
import { OrderList } from './OrderList';

/** Searches all orders of the venue. Sends no request while the search text is empty. */
export default function BillSearchPage(screen: ScreenProps<'BillSearch'>) {
  const { billSearch } = rootStore;
  const submitted = useSearch(billSearch, () => ({
    stadium_id: currentScope().venue,
    from_source: getParam(screen, 'from_source'),
    search_key: billSearch.search_key,
  }));
  const isBlank = !submitted?.query.search_key;
  return (
    <SearchScreen filter={billSearch} navigation={screen.navigation}>
      {submitted && (
        <OrderList<BillPage, BillRecord>
          queryKey={submitted}
          perpage={cardsPerPage}
          isBlank={isBlank}
          empty={noResults(`“${submitted.query.search_key}”`)}
          loadingText={isBlank ? '请输入关键字...' : undefined}
          requestPage={async (page) =>
            isBlank ? {} : billService.getBillList({ ...submitted.query, ...pageParams(page, cardsPerPage) })
          }
          renderItem={({ item }) => <BillCard item={item} />}
        />
      )}
    </SearchScreen>
  );
}
