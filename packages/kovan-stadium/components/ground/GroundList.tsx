import { Column, Row, SizedBox } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import { type Ground, type GroundItemProps, GroundPriceItem, groundSize } from './GroundPriceItem';

export interface GroundsProps<G extends Ground> extends GroundItemProps<G> {
  data?: readonly G[];
}

const evenly = { justifyContent: 'space-evenly' } as const;

/** A grid of courts. Empty boxes keep the last row aligned. */
export function GroundList<G extends Ground>({
  data = [],
  perLineCount = 3,
  ...itemProps
}: GroundsProps<G> & { perLineCount?: number }) {
  const lines = Array.from({ length: Math.ceil(data.length / perLineCount) }, (_, line) =>
    Array.from({ length: perLineCount }, (_, index) => data[line * perLineCount + index]),
  );
  return (
    <Column>
      {lines.map((grounds, line) => (
        <Row key={line} style={[evenly, styles.mb16]}>
          {grounds.map((ground, column) =>
            ground ? (
              <GroundPriceItem key={ground.id} {...itemProps} info={ground} />
            ) : (
              <SizedBox key={`empty${column}`} {...groundSize} />
            ),
          )}
        </Row>
      ))}
    </Column>
  );
}
