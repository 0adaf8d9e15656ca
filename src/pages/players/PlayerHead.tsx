import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Text } from 'kovan-component/text';
import { observer } from 'mobx-react-lite';
import { DropdownTab } from '@/components/list/Dropdown';
import { SortRow } from '@/components/people/SortRow';
import { filters, type PlayerList } from './PlayerList';

export const AddPlayers = (props: { onPress?: () => unknown }) => (
  <IconButton name="add_user" size={48} color="brand" accessibilityLabel="添加用户" {...props} />
);

interface SortAndFilterProps {
  list: PlayerList;
  /** Whether the filter can't be changed. It is then shown as plain text. */
  isFixed?: boolean;
}

/** Row above a player list, for sorting the players and filtering them by user type. */
export const SortAndFilter = observer(({ list, isFixed }: SortAndFilterProps) => {
  const { label } = filters.find(({ value }) => value === list.user_type) ?? filters[0]!;
  return (
    <SortRow order={list.order} onSort={list.closeFilter}>
      {isFixed ? (
        <Box flex center height={88}>
          <Text size={28} color="text2Dark">
            {label}
          </Text>
        </Box>
      ) : (
        <DropdownTab
          flex
          text={label}
          isOpen={list.isFilterOpen}
          isSet={list.user_type !== 0}
          onPress={list.toggleFilter}
        />
      )}
    </SortRow>
  );
});
