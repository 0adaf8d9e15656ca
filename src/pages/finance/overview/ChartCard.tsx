import { Card, Center, Row } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Illustration } from 'kovan-icon/Illustration';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';

interface ChartCardProps {
  title: string;
  unit?: string;
  /** Called when the title is tapped. */
  onHelp?: () => unknown;
  children: ReactNode;
}

export const ChartCard = ({ title, unit, onHelp, children }: ChartCardProps) => (
  <Card color="white" overflow="hidden" style={styles.pb24}>
    <Row centerV height={96} style={styles.plr32} onPress={onHelp}>
      <Text bold size={32} color="black">
        {title}
      </Text>
      {unit ? (
        <Text size={26} color="text2" style={styles.mlr8}>
          {unit}
        </Text>
      ) : null}
      {onHelp && <Icons name="help" size={32} color="text2" />}
    </Row>
    {children}
  </Card>
);

export const ChartPlaceholder = ({ height }: { height: number }) => (
  <Center height={height} style={styles.plr32}>
    <Skeleton width="100%" height={height - 16} />
  </Center>
);

export const NoIncome = () => (
  <Center>
    <Illustration name="empty" width={200} />
    <Text size={28} lineHeight={42} color="text2">
      暂无收益
    </Text>
  </Center>
);
