import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Text } from 'kovan-component/text';

/** Gold, silver and bronze. */
const medals = ['brand', '#CBD2DA', '#E0A070'];

/** A place in a ranking, from 1. The first three get a medal. */
export function PlaceMark({ place }: { place: number }) {
  const ink = useInk();
  const medal = medals[place - 1];
  return (
    <Box center width={56} height={56} borderRadius={28} color={medal}>
      <Text size={40} family="DINAlternate-Bold" color={medal ? 'black' : ink.text}>
        {place}
      </Text>
    </Box>
  );
}
