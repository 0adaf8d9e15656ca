import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { billService } from '@/stores/orders/billService';
import type { BillPage, BillRecord } from '@/stores/orders/types';
import { noneFound } from '../filter/emptyList';
import { SearchScreen } from '../filter/OrderSearch';
import { useSearch } from '../filter/useFilter';
import { BillCard } from './BillCard';
import { cardsPerPage, pageKeys } from './billListParams';
import { OrderList } from './OrderList';

/** Searches all orders of the venue; without a word it asks for none. */
export default function BillSearchPage(screen: ScreenProps<'BillSearch'>) {
  const { billSearch } = rootStore;
  const asked = useSearch(billSearch, () => ({
    stadium_id: currentScope().venue,
    from_source: getParam(screen, 'from_source'),
    search_key: billSearch.search_key,
  }));
  const isBlank = !asked?.query.search_key;
  return (
    <SearchScreen filter={billSearch} navigation={screen.navigation}>
      {asked && (
        <OrderList<BillPage, BillRecord>
          question={asked}
          perpage={cardsPerPage}
          isBlank={isBlank}
          empty={noneFound(`“${asked.query.search_key}”`)}
          loadingText={isBlank ? '请输入关键字...' : undefined}
          ask={async (page) =>
            isBlank ? {} : billService.getBillList({ ...asked.query, ...pageKeys(page, cardsPerPage) })
          }
          renderItem={({ item }) => <BillCard item={item} />}
        />
      )}
    </SearchScreen>
  );
}
