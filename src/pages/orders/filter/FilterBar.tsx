import { useIsFocused } from '@react-navigation/native';
import { Box, Button } from 'kovan-component/Box';
import { covered } from 'kovan-component/focus';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode, useEffect } from 'react';
import type { BillFilter } from '@/stores/orders/BillFilter';
import { Dropdown } from './Dropdown';
import { OrderSearch } from './OrderSearch';

export interface FilterTab {
  /** Its number in the filter. */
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
  search: { marginHorizontal: 24, marginTop: 4 },
  tab: { gap: 4 },
  text: { flexShrink: 1 },
});

/** The search field and the filter tabs over a list. The choices of the open tab hang from them. */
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
        {tabs.map(({ tab, text }, at) => {
          const isOpen = tab === open?.tab;
          const isOn = isOpen || filter.isSet(tab);
          const color = isOn ? 'brand' : 'text2Dark';
          return (
            <Fragment key={tab}>
              {at > 0 && <Box width={2} height={40} color="raisedDark" />}
              <Button
                row
                center
                flex
                height={88}
                aria-expanded={isOpen}
                style={styles.tab}
                onPress={filter.setType(tab)}
              >
                <Text size={28} bold={isOn && 500} color={color} numberOfLines={1} style={styles.text}>
                  {text}
                </Text>
                <Icons name={isOpen ? 'arrow_up' : 'arrow_down'} size={24} color={color} />
              </Button>
            </Fragment>
          );
        })}
      </Box>
      <Box flex>
        <Box flex {...covered(Boolean(open))}>
          {children}
        </Box>
        {open && (
          <Dropdown label={open.text} onClose={filter.hide}>
            {open.panel}
          </Dropdown>
        )}
      </Box>
    </Box>
  );
});
