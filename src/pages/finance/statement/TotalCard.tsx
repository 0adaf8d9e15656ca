import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';
import type { ReactNode } from 'react';
import { Amount } from '@/components/Amount';
import { TimeLine } from '../rows';

const styles = createStyle({
  card: { paddingHorizontal: 28, paddingTop: 32, paddingBottom: 28, gap: 20 },
  total: { alignItems: 'baseline' },
  waiting: { alignItems: 'center' },
});

interface TotalCardProps {
  heading?: string;
  /** Nothing while it isn't known. */
  fen?: number;
  /** A tap on the total: says how it is made up. */
  onHelp?: () => unknown;
  /** Under the total: its button. */
  children?: ReactNode;
}

/** The sum of a statement, over its lines. */
export const TotalCard = ({ heading, fen, onHelp, children }: TotalCardProps) => (
  <Card color="white" style={styles.card}>
    <Column onPress={onHelp}>
      {heading ? (
        <Row centerV>
          <Text size={30} color="text2" style={styles.mr12}>
            {heading}
          </Text>
          {onHelp && <Icons name="help" size={32} color="text2" />}
        </Row>
      ) : null}
      <Row spread style={[styles.mt8, fen === undefined ? styles.waiting : styles.total]}>
        <Text bold size={32} color="black">
          合计
        </Text>
        <Amount fen={fen} size={104} room={10} color={Number(fen) < 0 ? 'danger' : 'black'} />
      </Row>
    </Column>
    {children}
  </Card>
);

/** The month that a statement is of. */
export const MonthLine = ({ start }: { start: string }) => (
  <TimeLine text={`时间：${timeIn('YYYY.MM', start)}`} />
);
