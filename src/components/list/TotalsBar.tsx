import { Box } from 'kovan-component/Box';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import type { ReactNode } from 'react';

export interface Sum {
  label: string;
  fen?: number;
  /** A sign behind the unit. */
  after?: string;
}

interface TotalsBarProps {
  /** Stands first: "3月". */
  lead?: string;
  /** Of the orders. A bar without this property counts none. */
  count?: number;
  /** What is counted, where it isn't orders. */
  unit?: string;
  /** What the count divides into, by its names. */
  parts?: Record<string, number | undefined>;
  /** The time played, left out while it is 0. */
  minutes?: number;
  sums?: Sum[];
  /** A blank follows their labels even after a colon. */
  spaced?: boolean;
  /** Further lines: how the sums divide. */
  below?: Sum[][];
  /** What isn't known won't come either: dashes stand in place of the grey bars. */
  failed?: boolean;
  /** Buttons, at the right. */
  children?: ReactNode;
}

const styles = createStyle({
  bar: { minHeight: 68, paddingHorizontal: 32, columnGap: 16 },
  lines: { paddingVertical: 12 },
  line: { columnGap: 20 },
});

interface TallyProps {
  before?: string;
  value?: string | number;
  unit: string;
  failed?: boolean;
}

/** A figure with its words: a line never breaks between them. */
const Tally = ({ before, value, unit, failed }: TallyProps) => (
  <Box row centerV height={44}>
    {before ? (
      <Text size={26} color="text2Dark">
        {before}
      </Text>
    ) : null}
    {value === undefined && !failed ? (
      <Skeleton width={unit[0] === '元' ? 96 : 32} height={26} style={styles.mlr4} />
    ) : (
      <Text size={34} color="white" family="DINCondensed-Bold" style={styles.mlr4}>
        {value ?? '--'}
      </Text>
    )}
    <Text size={26} color="text2Dark">
      {unit}
    </Text>
  </Box>
);

/** What a list comes to, under it. Give it nothing, not 0, for a figure that isn't known yet. */
export function TotalsBar(props: TotalsBarProps) {
  const { lead, count, unit = '单', parts, minutes = 0, sums = [], spaced, below = [] } = props;
  const { failed, children } = props;
  const amounts = (line: Sum[], isSpaced = false) =>
    line.map(({ label, fen, after = '' }) => (
      <Tally
        key={label}
        before={label.endsWith('：') && !isSpaced ? label : `${label} `}
        value={fen === undefined ? fen : toYuanWithFen(fen)}
        unit={`元${after}`}
        failed={failed}
      />
    ));
  const line = { row: true, wrap: true, centerV: true, centerH: !children, style: styles.line };
  return (
    <Box row centerV color="surfaceDark" style={styles.bar}>
      <Box flex testID="totals" style={styles.lines}>
        <Box {...line}>
          {lead ? <Text size={26} color="white">{`${lead} `}</Text> : null}
          {'count' in props && <Tally before="共" value={count} unit={`${unit} `} failed={failed} />}
          {parts && (
            <Box row style={styles.line}>
              {Object.entries(parts).map(([name, value]) => (
                <Tally key={name} before={`${name} `} value={value} unit={unit} failed={failed} />
              ))}
            </Box>
          )}
          {minutes > 0 && (
            <Box row>
              {minutes >= 60 && <Tally value={Math.floor(minutes / 60)} unit="小时" />}
              {minutes % 60 > 0 && <Tally value={minutes % 60} unit="分钟" />}
            </Box>
          )}
          {amounts(sums, spaced)}
        </Box>
        {below.map((more, at) => (
          <Box key={at} {...line}>
            {amounts(more)}
          </Box>
        ))}
      </Box>
      {children}
    </Box>
  );
}
