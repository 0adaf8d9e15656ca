import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode, Ref } from 'react';
import type { View } from 'react-native';
import { Mark } from './Mark';

interface PictureSectionProps {
  title: string;
  /** What the platform's review has to say. */
  mark?: string | false;
  /** At the end of the title's line. */
  action?: ReactNode;
  ref?: Ref<View>;
  children: ReactNode;
}

const styles = createStyle({
  section: { paddingHorizontal: 32, paddingBottom: 20 },
  head: { minHeight: 88, gap: 16 },
});

/** Picture fields under their title, in a `Group`. */
export const PictureSection = ({ title, mark, action, ref, children }: PictureSectionProps) => (
  <Box ref={ref} style={styles.section}>
    <Box row centerV style={styles.head}>
      <Text bold size={32} color="black" role="heading" style={styles.flex}>
        {title}
      </Text>
      {action}
    </Box>
    <Mark text={mark} style={styles.mb16} />
    {children}
  </Box>
);
