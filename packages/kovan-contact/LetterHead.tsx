import { Box } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

/** Heading of a section: the letter that its names begin with. */
export function LetterHead({ letter }: { letter: string }) {
  const palette = usePalette();
  return (
    <Box centerV height={48} color={palette.quietSoft} style={styles.plr32}>
      <Text bold size={26} color={palette.text2} role="heading">
        {letter}
      </Text>
    </Box>
  );
}
