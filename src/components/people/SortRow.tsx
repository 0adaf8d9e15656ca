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

/** One of them is lit while the list is sorted by its column. */
export const SortArrows = ({ lit }: { lit?: 'up' | 'down' }) => (
  <Box style={styles.arrows}>
    <Icons name="triangle_down" size={20} color={lit === 'up' ? 'brand' : 'hint'} style={styles.up} />
    <Icons name="triangle_down" size={20} color={lit === 'down' ? 'brand' : 'hint'} />
  </Box>
);

interface SortRowProps {
  order: SortOrder;
  /** Runs with every tap. */
  onSort?: () => unknown;
  /** Stands at the right. */
  children?: ReactNode;
}

/** The columns by which a list can be sorted, over it. */
export const SortRow = observer(({ order, onSort, children }: SortRowProps) => (
  <Box row style={styles.plr16}>
    {order.columns.map((name) => {
      const { by, rising } = order.state;
      const isOn = by === name;
      return (
        <Button
          key={name}
          flex
          row
          center
          height={88}
          accessibilityLabel={isOn ? `${name}，${rising ? '升序' : '降序'}` : name}
          onPress={() => {
            order.sortBy(name);
            onSort?.();
          }}
        >
          <Text size={28} bold={isOn} color={isOn ? 'brand' : 'text2Dark'}>
            {name}
          </Text>
          <SortArrows lit={isOn ? (rising ? 'up' : 'down') : undefined} />
        </Button>
      );
    })}
    {children}
  </Box>
));
