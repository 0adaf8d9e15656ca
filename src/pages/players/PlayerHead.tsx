import { Button } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { SortRow } from '@/components/people/SortRow';
import { filters, type PlayerList } from './PlayerList';

export const AddPlayers = (props: { onPress?: () => unknown }) => (
  <IconButton name="add_user" size={48} color="brand" accessibilityLabel="添加用户" {...props} />
);

interface SortAndFilterProps {
  list: PlayerList;
  /** The filter stands, and is only told. */
  isFixed?: boolean;
}

/** The columns to sort by, and who is shown. */
export const SortAndFilter = observer(({ list, isFixed }: SortAndFilterProps) => {
  const { label } = filters.find(({ value }) => value === list.user_type) ?? filters[0]!;
  const isOn = list.isFilterOpen || (!isFixed && list.user_type !== 0);
  const color = isOn ? 'brand' : 'text2Dark';
  return (
    <SortRow order={list.order} onSort={list.closeFilter}>
      <Button
        flex
        row
        center
        height={88}
        disabled={isFixed}
        aria-expanded={list.isFilterOpen}
        onPress={list.toggleFilter}
      >
        <Text size={28} bold={isOn && 500} color={color}>
          {label}
        </Text>
        {!isFixed && (
          <Icons
            name={list.isFilterOpen ? 'arrow_up' : 'arrow_down'}
            size={24}
            color={color}
            style={styles.ml4}
          />
        )}
      </Button>
    </SortRow>
  );
});
