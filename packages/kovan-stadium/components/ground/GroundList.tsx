import { Row, SizedBox } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import { type Ground, type GroundLook, GroundPriceItem } from './GroundPriceItem';

export interface GroundsProps<G extends Ground> extends GroundLook<G> {
  data?: readonly G[];
}

/** Courts on lines that they fill evenly. */
export function GroundList<G extends Ground>({
  data = [],
  perLineCount = 3,
  ...look
}: GroundsProps<G> & { perLineCount?: number }) {
  const missing = (perLineCount - (data.length % perLineCount)) % perLineCount;
  return (
    <Row wrap style={{ justifyContent: 'space-evenly' }}>
      {data.map((ground) => (
        <SizedBox key={ground.id} style={styles.mb16}>
          <GroundPriceItem {...look} info={ground} />
        </SizedBox>
      ))}
      {Array.from({ length: missing }, (_, index) => (
        <SizedBox key={index} width={146} height={198} />
      ))}
    </Row>
  );
}
