import { Box } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';

/** Gold, silver and bronze. */
const medals = ['brand', '#CBD2DA', '#E0A070'];

/** A place in a ranking, from 1. The first three get a medal. */
export function RankBadge({ place }: { place: number }) {
  const palette = usePalette();
  const medal = medals[place - 1];
  return (
    <Box center width={56} height={56} borderRadius={28} color={medal}>
      <Text size={40} family="DINAlternate-Bold" color={medal ? 'black' : palette.text}>
        {place}
      </Text>
    </Box>
  );
}
