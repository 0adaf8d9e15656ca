import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

interface PictureSectionProps {
  title: string;
  /** What the platform's review has to say. */
  mark?: string | false;
  /** At the end of the title's line. */
  action?: ReactNode;
  children: ReactNode;
}

const styles = createStyle({
  section: { paddingHorizontal: 32, paddingBottom: 20 },
  head: { minHeight: 88, gap: 16 },
});

/** Picture fields under their title, in a `Group`. */
export const PictureSection = ({ title, mark, action, children }: PictureSectionProps) => (
  <Box style={styles.section}>
    <Box row centerV style={styles.head}>
      <Text bold size={32} color="black" role="heading" style={styles.flex}>
        {title}
      </Text>
      {action}
    </Box>
    {mark ? (
      <Text size={28} lineHeight={40} color="danger" style={styles.mb16}>
        *{mark}
      </Text>
    ) : null}
    {children}
  </Box>
);
