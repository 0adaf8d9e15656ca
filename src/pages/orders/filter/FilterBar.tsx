import { useIsFocused } from '@react-navigation/native';
import { Box } from 'kovan-component/Box';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode, useEffect } from 'react';
import { DropdownArea, DropdownTab } from '@/components/list/Dropdown';
import type { BillFilter } from '@/stores/orders/BillFilter';
import { OrderSearch } from './OrderSearch';

interface FilterTab {
  /** Key of the tab in `BillFilter.tabs`. */
  tab: number;
  text: string;
  panel: ReactNode;
}

interface FilterBarProps {
  filter: BillFilter;
  tabs: FilterTab[];
  /** The list and its totals. */
  children: ReactNode;
}

const styles = createStyle({
  search: { marginHorizontal: 16, marginTop: 4 },
});

/** Search field and filter tabs above a list. The choices of the open tab drop down over the list. */
export const FilterBar = observer(({ filter, tabs, children }: FilterBarProps) => {
  const open = filter.visible ? tabs.find(({ tab }) => tab === filter.type) : undefined;
  const isOnTop = useIsFocused();
  useEffect(() => {
    if (!isOnTop) filter.hide();
  }, [filter, isOnTop]);
  return (
    <Box flex>
      <OrderSearch filter={filter} onSearch={filter.submitList} style={styles.search} />
      <Box row centerV>
        {tabs.map(({ tab, text }, at) => (
          <Fragment key={tab}>
            {at > 0 && <Box width={2} height={40} color="raisedDark" />}
            <DropdownTab
              flex
              text={text}
              isOpen={tab === open?.tab}
              isSet={filter.isSet(tab)}
              onPress={filter.setType(tab)}
            />
          </Fragment>
        ))}
      </Box>
      <DropdownArea label={open?.text ?? ''} panel={open?.panel} onClose={filter.hide}>
        {children}
      </DropdownArea>
    </Box>
  );
});
