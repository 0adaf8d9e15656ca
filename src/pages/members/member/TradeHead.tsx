import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import type { View } from 'react-native';
import { openTradeMenu } from '@/components/list/tradeMenu';

const styles = createStyle({
  head: {
    marginTop: 24,
    marginHorizontal: 16,
    paddingRight: 32,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    borderBottomWidth: 2,
  },
  type: { minWidth: 160, paddingLeft: 32, gap: 8 },
});

/** Amounts that a person has spent, in fen, keyed by label. An amount is `undefined` until it has loaded. */
export type Costs = Record<string, number | undefined>;

/**
 * Header of a person's transactions, with the filter by payment channel and the amounts that the person has
 * spent.
 */
export const TradeHead = observer(({ costs }: { costs: Costs }) => {
  const { trade } = rootStore;
  const label = useRef<View>(null);
  const openMenu = () => openTradeMenu(label.current);
  return (
    <Box row centerV color="white" bcolor="underline" style={styles.head}>
      <Button row centerV innerRef={label} height={112} style={styles.type} onPress={openMenu}>
        <Text bold size={30} color="black">
          {trade.typeText}
        </Text>
        <Icons name="arrow_down" size={28} color="text2" />
      </Button>
      <Box flex right>
        {Object.entries(costs).map(([name, fen]) => (
          <Text key={name} size={26} lineHeight={40} color="text2">
            {`${name}: ¥${fen === undefined ? '--' : toYuanWithFen(fen)}`}
          </Text>
        ))}
      </Box>
    </Box>
  );
});
