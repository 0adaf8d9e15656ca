import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { raiseShield } from 'kovan-component/overlay';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { createStyle, styles } from 'kovan-style/style';
import type { BillFilter } from '@/stores/orders/BillFilter';
import { ofAllTime } from '@/stores/orders/presets';

const own = createStyle({ line: { paddingHorizontal: 32, gap: 24 } });

/** Over what a search has found: the order that is looked for may be one of next month. */
export function AllTimeLine({ filter }: { filter: BillFilter }) {
  const ink = useInk();
  const { search_key, time, chosenText, showAllTime } = filter;
  if (!search_key || time === ofAllTime) return null;
  return (
    <Box row centerV style={own.line}>
      <Text size={24} color={ink.text2} numberOfLines={2} style={styles.flex}>
        {chosenText}
      </Text>
      <TextButton
        size={26}
        onPress={() => {
          // The first order slides under the finger.
          raiseShield();
          showAllTime();
        }}
      >
        查看全部时间
      </TextButton>
    </Box>
  );
}
