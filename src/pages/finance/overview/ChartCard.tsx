import { Card, Center, Row } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { Art } from 'kovan-icon/Art';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';

interface ChartCardProps {
  title: string;
  unit?: string;
  /** A tap on the title. */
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

/** In the place of a chart whose figures aren't known. */
export const ChartToCome = ({ height }: { height: number }) => (
  <Center height={height} style={styles.plr32}>
    <Skeleton width="100%" height={height - 16} />
  </Center>
);

export const NoIncome = () => (
  <Center>
    <Art name="empty" width={200} />
    <Text size={28} lineHeight={42} color="text2">
      暂无收益
    </Text>
  </Center>
);
