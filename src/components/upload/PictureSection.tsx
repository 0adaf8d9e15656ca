import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode, Ref } from 'react';
import type { View } from 'react-native';
import { RejectionNote } from './RejectionNote';

interface PictureSectionProps {
  title: string;
  /** Why the platform's review rejected the pictures. */
  rejection?: string | false;
  /** Shown at the end of the title's line. */
  action?: ReactNode;
  ref?: Ref<View>;
  children: ReactNode;
}

const styles = createStyle({
  section: { paddingHorizontal: 32, paddingBottom: 20 },
  head: { minHeight: 88, gap: 16 },
});

/** A group of picture fields with a title, for use in a `Group`. */
export const PictureSection = ({ title, rejection, action, ref, children }: PictureSectionProps) => (
  <Box ref={ref} style={styles.section}>
    <Box row centerV style={styles.head}>
      <Text bold size={32} color="black" role="heading" style={styles.flex}>
        {title}
      </Text>
      {action}
    </Box>
    <RejectionNote text={rejection} style={styles.mb16} />
    {children}
  </Box>
);
