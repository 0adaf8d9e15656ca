import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { LoadingPure } from './LoadingPure';

/**
 * A loading screen. Its picture of a robot is exactly in the centre, as on the splash screen, so that it
 * doesn't jump when this screen replaces the splash screen.
 */
export const LoadingCover = ({ caption, children }: { caption?: ReactNode; children?: ReactNode }) => (
  <Column flex full centerH color="black">
    <Column flex />
    <LoadingPure />
    <Column flex>
      <Column style={styles.mt24}>
        {caption ?? (
          <Text size={28} color="text2Dark">
            加载中...
          </Text>
        )}
        {children}
      </Column>
    </Column>
  </Column>
);
