import { Box, type BoxProps } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import type { Navigator } from 'kovan-state/navigator';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { HeaderAction } from '@/components/screen/HeaderBar';
import type { BillFilter } from '@/stores/orders/BillFilter';

interface OrderSearchProps extends Pick<BoxProps, 'style'> {
  filter: BillFilter;
  /** Called once `filter` has the new search text. */
  onSearch: () => unknown;
  autoFocus?: boolean;
}

export const OrderSearch = observer(({ filter, onSearch, ...field }: OrderSearchProps) => {
  const onSearchChange = useDebouncedSearch((text) => {
    filter.setSearchKey(text);
    onSearch();
  });
  return (
    <SearchField
      {...field}
      placeholder="姓名、手机号、订单编号、结算交易单号"
      returnKeyType="done"
      defaultValue={filter.search_key}
      onFocus={filter.hide}
      onChange={onSearchChange}
    />
  );
});

interface SearchScreenProps {
  filter: BillFilter;
  navigation: Navigator;
  children: ReactNode;
}

/** Search screen, with the search field in place of a header. */
export const SearchScreen = ({ filter, navigation, children }: SearchScreenProps) => (
  <SafeView>
    <Box row centerV style={[styles.pl16, styles.ptb16]}>
      <OrderSearch autoFocus filter={filter} onSearch={filter.refreshWithTimeout} style={styles.flex} />
      <HeaderAction onPress={() => navigation.goBack()}>取消</HeaderAction>
    </Box>
    {children}
  </SafeView>
);
