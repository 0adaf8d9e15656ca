import { Box } from 'kovan-component/Box';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import type { ReactNode } from 'react';

export interface Sum {
  label: string;
  fen?: number;
  /** Text after the unit, such as a closing bracket. */
  after?: string;
}

interface TotalsBarProps {
  /** Text at the start, such as "3月". */
  prefix?: string;
  /** Number of orders. `undefined` shows a placeholder. To show no count at all, leave the property out. */
  count?: number;
  /** What `count` counts, if not orders. */
  unit?: string;
  /** The counts that make up `count`, by label, such as those of members and of other players. */
  breakdown?: Record<string, number | undefined>;
  /** Playing time. Hidden if 0. */
  minutes?: number;
  sums?: Sum[];
  /** Puts a space after the labels of `sums`, even if they end in a colon. */
  spaced?: boolean;
  /** Further lines of amounts, which break down `sums`. */
  below?: Sum[][];
  /** Whether loading failed. Missing totals are then shown as dashes instead of grey placeholders. */
  failed?: boolean;
  /** Buttons on the right. */
  children?: ReactNode;
}

const styles = createStyle({
  bar: { minHeight: 68, paddingHorizontal: 32, columnGap: 16 },
  lines: { paddingVertical: 12 },
  line: { columnGap: 20 },
});

interface LabelledFigureProps {
  label?: string;
  value?: string | number;
  unit: string;
  failed?: boolean;
}

/** A number with its label and unit, which always stay on one line. */
const LabelledFigure = ({ label, value, unit, failed }: LabelledFigureProps) => (
  <Box row centerV height={44}>
    {label ? (
      <Text size={26} color="text2Dark">
        {label}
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

/** Bar with the totals of the list above it. While a total hasn't loaded, pass `undefined`, not 0. */
export function TotalsBar(props: TotalsBarProps) {
  const { prefix, count, unit = '单', breakdown, minutes = 0, sums = [], spaced, below = [] } = props;
  const { failed, children } = props;
  const amounts = (line: Sum[], isSpaced = false) =>
    line.map(({ label, fen, after = '' }) => (
      <LabelledFigure
        key={label}
        label={label.endsWith('：') && !isSpaced ? label : `${label} `}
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
          {prefix ? <Text size={26} color="white">{`${prefix} `}</Text> : null}
          {'count' in props && <LabelledFigure label="共" value={count} unit={`${unit} `} failed={failed} />}
          {breakdown && (
            <Box row style={styles.line}>
              {Object.entries(breakdown).map(([name, value]) => (
                <LabelledFigure key={name} label={`${name} `} value={value} unit={unit} failed={failed} />
              ))}
            </Box>
          )}
          {minutes > 0 && (
            <Box row>
              {minutes >= 60 && <LabelledFigure value={Math.floor(minutes / 60)} unit="小时" />}
              {minutes % 60 > 0 && <LabelledFigure value={minutes % 60} unit="分钟" />}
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
