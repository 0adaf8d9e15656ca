import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Figure } from '@/components/Amount';
import { TwoLineRow } from '@/components/list/TwoLineRow';
import type { TradeLogRow } from '@/stores/payments/tradeService';

const styles = createStyle({
  first: { borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  last: { borderBottomLeftRadius: 24, borderBottomRightRadius: 24 },
  withoutLine: { marginBottom: getSize(-2) - 0.5 },
});

const signs: Record<string, string> = { 1: '+ ', '-1': '- ' };

interface TradeLogItemProps {
  item: TradeLogRow;
  isFirst: boolean;
  isLast: boolean;
}

/**
 * A row with one transaction of the signed-in person. Together, the rows of the list look like a single card.
 */
export const TradeLogItem = observer(({ item, isFirst, isLast }: TradeLogItemProps) => {
  const { trade } = rootStore;
  const canOpen = Boolean(item.click?.api);
  const detail = [trade.typeTitle(item), item.date_desc].filter(Boolean).join('\n');
  return (
    <Box
      color="white"
      overflow="hidden"
      style={[styles.mlr16, isFirst && styles.first, isLast && styles.last]}
    >
      <Box style={isLast && styles.withoutLine}>
        <TwoLineRow
          title={
            <Text bold size={30} lineHeight={44} color="black" numberOfLines={2}>
              {item.title}
            </Text>
          }
          detail={detail}
          value={
            <Figure
              value={`${signs[String(item.op)] ?? ''}${toYuanWithFen(item.fee)}`}
              size={40}
              room={12}
              color={Number(item.op) === 1 ? 'brandText' : 'black'}
            />
          }
          arrow={canOpen}
          onPress={canOpen ? () => ignoreFailure(trade.tapLogDetail(item)) : undefined}
        />
      </Box>
    </Box>
  );
});
