import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';

interface Props {
  icon: string;
  title: string;
  content?: string;
  /** Buttons below the text. */
  children?: ReactNode;
  onBackPress?: () => boolean;
}

/** A dark page that says one thing. */
export const NoticePage = ({ icon, title, content, children, onBackPress }: Props) => (
  <SafeView barStyle="light-content" back={Boolean(onBackPress)} onBackPress={onBackPress}>
    <Column flex center padding={64}>
      <Icons name={icon} size={140} color="brand" />
      <Text bold size={40} color="white" align="center" style={styles.mt40}>
        {title}
      </Text>
      {content && (
        <Text size={28} lineHeight={44} color="white80" align="center" style={[styles.mt24, styles.mb64]}>
          {content}
        </Text>
      )}
      {children}
    </Column>
  </SafeView>
);
