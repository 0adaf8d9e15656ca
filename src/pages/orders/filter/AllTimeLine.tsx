import { Box } from 'kovan-component/Box';
import { blockTaps } from 'kovan-component/overlay';
import { usePalette } from 'kovan-component/palette';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { createStyle, styles } from 'kovan-style/style';
import type { BillFilter } from '@/stores/orders/BillFilter';
import { allTime } from '@/stores/orders/presets';

const lineStyles = createStyle({ line: { paddingHorizontal: 32, gap: 24 } });

/**
 * Shows which filters apply to the search results, with a button that searches orders of all dates instead:
 * the one that the manager is looking for may be for next month.
 */
export function AllTimeLine({ filter }: { filter: BillFilter }) {
  const palette = usePalette();
  const { search_key, time, filterSummary, showAllTime } = filter;
  if (!search_key || time === allTime) return null;
  return (
    <Box row centerV style={lineStyles.line}>
      <Text size={24} color={palette.text2} numberOfLines={2} style={styles.flex}>
        {filterSummary}
      </Text>
      <TextButton
        size={26}
        onPress={() => {
          // Block a second tap. It would open the first order, which moves up to where the button was.
          blockTaps();
          showAllTime();
        }}
      >
        查看全部时间
      </TextButton>
    </Box>
  );
}
