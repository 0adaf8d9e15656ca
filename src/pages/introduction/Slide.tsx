import { Image } from 'kovan-component/image';
import { Column } from 'kovan-component/layout';
import { Text, type TextProps } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, ScrollView } from 'react-native';

const styles = createStyle({
  slide: { flexGrow: 1, justifyContent: 'center' },
  text: { paddingHorizontal: 32, paddingVertical: 16 },
  filling: { flexGrow: 1, paddingTop: 0 },
});

export interface SlideProps {
  actionLog: ActionLog;
  /** Whether the platform has verified the manager's venue. */
  isVerified: boolean;
}

interface FrameProps {
  picture?: ImageSourcePropType;
  /** Whether to centre the slide on a tall screen instead of stretching it. */
  isShort?: boolean;
  children: ReactNode;
}

/** A picture with text below it. Scrolls on a short screen. */
export const Slide = ({ picture, isShort, children }: FrameProps) => (
  <ScrollView tabIndex={0} contentContainerStyle={styles.slide}>
    {picture && <Image aria-hidden source={picture} width={750} height={400} />}
    <Column style={[styles.text, !isShort && styles.filling]}>{children}</Column>
  </ScrollView>
);

export const Headline = ({ text, ...props }: TextProps & { text: string }) => (
  <Text bold role="heading" size={44} lineHeight={60} color="white" {...props}>
    {text}
  </Text>
);
