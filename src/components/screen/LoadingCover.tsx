import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { LoadingPure } from './LoadingPure';

/** The robot has the very middle, as on the splash picture, so that it stands still from one to the other. */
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
