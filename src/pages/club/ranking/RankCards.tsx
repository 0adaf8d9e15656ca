import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

const styles = createStyle({ place: { gap: 16 }, caption: { marginHorizontal: 48 } });

/** The cards about one rank, under its heading. `place` is 1-based. */
export const RankCards = ({ place, children }: { place: number; children: ReactNode }) => (
  <Column style={styles.place}>
    <Text bold size={32} lineHeight={46} color="white" role="heading" style={styles.caption}>
      第{place}名
    </Text>
    {children}
  </Column>
);
