import { Column, Row, SizedBox } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import { type Ground, type GroundLook, GroundPriceItem, groundSize } from './GroundPriceItem';

export interface GroundsProps<G extends Ground> extends GroundLook<G> {
  data?: readonly G[];
}

const evenly = { justifyContent: 'space-evenly' } as const;

/** Courts on lines that they fill evenly; empty boxes keep the last line in the columns. */
export function GroundList<G extends Ground>({
  data = [],
  perLineCount = 3,
  ...look
}: GroundsProps<G> & { perLineCount?: number }) {
  const lines = Array.from({ length: Math.ceil(data.length / perLineCount) }, (_, line) =>
    Array.from({ length: perLineCount }, (_, place) => data[line * perLineCount + place]),
  );
  return (
    <Column>
      {lines.map((grounds, line) => (
        <Row key={line} style={[evenly, styles.mb16]}>
          {grounds.map((ground, place) =>
            ground ? (
              <GroundPriceItem key={ground.id} {...look} info={ground} />
            ) : (
              <SizedBox key={`empty${place}`} {...groundSize} />
            ),
          )}
        </Row>
      ))}
    </Column>
  );
}
