import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';

const styles = createStyle({
  tags: { gap: 8 },
  tag: { height: 44, paddingHorizontal: 12, borderWidth: 1 },
});

/** An activity's rules as short tags. Empty strings are skipped. */
export const ActivityTags = ({ tags }: { tags: string[] }) => (
  <Box row wrap style={styles.tags}>
    {tags.filter(Boolean).map((tag) => (
      <Box key={tag} center borderRadius={8} bcolor="hint" style={styles.tag}>
        <Text size={26} color="text2">
          {tag}
        </Text>
      </Box>
    ))}
  </Box>
);
