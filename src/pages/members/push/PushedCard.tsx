import { Card, Round } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';

export const PushedCard = ({ children }: { children?: ReactNode }) => (
  <Card centerH color="white" padding={32}>
    <Round center width={160} height={160} color="success" style={styles.mt32}>
      <Icons name="check" size={80} color="white" />
    </Round>
    <Text bold size={36} lineHeight={52} color="black" style={styles.mtb32}>
      营销信息已推送
    </Text>
    {children}
  </Card>
);
