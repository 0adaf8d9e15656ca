import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import type { ReactNode } from 'react';
import { Amount } from '@/components/Amount';
import { TimeCaption } from '../rows';

const styles = createStyle({
  card: { paddingHorizontal: 28, paddingTop: 32, paddingBottom: 28, gap: 20 },
  total: { alignItems: 'baseline' },
  waiting: { alignItems: 'center' },
});

interface TotalCardProps {
  heading?: string;
  /** The total in fen, or `undefined` until it has loaded. */
  fen?: number;
  /** Called when the total is tapped. Explains how the total is made up. */
  onHelp?: () => unknown;
  /** Content below the total, such as a button. */
  children?: ReactNode;
}

/** A card with the total of a statement, shown above its lines. */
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

/** A line with the month that a statement covers. */
export const MonthLine = ({ start }: { start: string }) => (
  <TimeCaption text={`时间：${formatTime('YYYY.MM', start)}`} />
);
