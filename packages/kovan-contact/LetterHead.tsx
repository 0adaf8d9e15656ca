import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

/** The letter over the people whose names begin with it. */
export function LetterHead({ letter }: { letter: string }) {
  const ink = useInk();
  return (
    <Box centerV height={48} color={ink.quietSoft} style={styles.plr32}>
      <Text bold size={26} color={ink.text2} role="heading">
        {letter}
      </Text>
    </Box>
  );
}
