import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import type { SortOrder } from './SortOrder';

const styles = createStyle({
  arrows: { marginLeft: 6 },
  up: { transform: [{ rotate: '180deg' }], marginBottom: getSize(-4) },
});

export const SortArrows = ({ highlighted }: { highlighted?: 'up' | 'down' }) => (
  <Box style={styles.arrows}>
    <Icons name="triangle_down" size={20} color={highlighted === 'up' ? 'brand' : 'hint'} style={styles.up} />
    <Icons name="triangle_down" size={20} color={highlighted === 'down' ? 'brand' : 'hint'} />
  </Box>
);

interface SortRowProps {
  order: SortOrder;
  /** Called after every tap. */
  onSort?: () => unknown;
  /** Shown on the right. */
  children?: ReactNode;
}

/** A row of buttons that sort the list below them by a column. */
export const SortRow = observer(({ order, onSort, children }: SortRowProps) => (
  <Box row style={styles.plr16}>
    {order.columns.map((name) => {
      const { column, isAscending } = order.state;
      const isSorted = column === name;
      return (
        <Button
          key={name}
          flex
          row
          center
          height={88}
          accessibilityLabel={isSorted ? `${name}，${isAscending ? '升序' : '降序'}` : name}
          onPress={() => {
            order.sortBy(name);
            onSort?.();
          }}
        >
          <Text size={28} bold={isSorted} color={isSorted ? 'brand' : 'text2Dark'}>
            {name}
          </Text>
          <SortArrows highlighted={isSorted ? (isAscending ? 'up' : 'down') : undefined} />
        </Button>
      );
    })}
    {children}
  </Box>
));
