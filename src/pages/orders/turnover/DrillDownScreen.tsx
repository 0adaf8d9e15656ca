import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { SwitchTabToggle } from 'kovan-component/tabs/switchTab';
import { createStyle } from 'kovan-style/style';
import type { Failure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { type ComponentProps, createContext, Fragment, type ReactNode } from 'react';
import { Amount, Figure } from '@/components/Amount';
import { DateHeader } from '@/components/list/DateHeader';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { orderEvent } from '@/stores/orders/changes';

export interface DrillDownTab {
  label: string;
  /** Amount in fen, or `undefined` until it has loaded. */
  fen?: number | string;
  /** Amount in yuan, shown as is instead of `fen`. */
  yuan?: string;
  count?: number;
  body: ReactNode;
}

interface DrillDownProps {
  /** Props of the date line, which shows today by default. `null` hides it. */
  dateLine?: ComponentProps<typeof DateHeader> | null;
  /** The large amount at the top, in fen, or `undefined` until it has loaded. */
  fen?: number;
  /** Font size of the large amount at the top. */
  size?: number;
  /** Number of orders, or `undefined` until it has loaded. Omit the prop to show no count. */
  count?: number;
  /** The error if the amounts failed to load. */
  failure?: Failure;
  /** Reloads the amounts. Called on retry, on pull-to-refresh, and after an order has changed. */
  onReload?: () => unknown;
  /** Whether the amounts are those of a past day or month. If so, pull-to-refresh doesn't reload them. */
  isPast?: boolean;
  tabs?: DrillDownTab[];
  /** Shown if there are no `tabs`. */
  children?: ReactNode;
  /** False while a pager shows another page. Reloads are then postponed until this page is shown again. */
  isShown?: boolean;
}

const styles = createStyle({
  head: { paddingTop: 16, paddingBottom: 24, rowGap: 8 },
  figures: { alignItems: 'baseline', columnGap: 32 },
  bar: { marginHorizontal: 16, marginBottom: 16, borderRadius: 16 },
});

/** Tab bar style for tabs that are nested in another tab. */
export const tabBarStyle = styles.bar;

/** Whether the tabs need a smaller font: with three tabs, each has room for only seven characters. */
const needsSmallLabels = (tabs: DrillDownTab[]) =>
  tabs.length > 2 && tabs.some(({ label }) => label.length > 7);

/** Tells the lists on the screen whether they are visible, and what else to reload on pull-to-refresh. */
export const DrillDownContext = createContext<Pick<DrillDownProps, 'isShown'> & { onPull?: () => unknown }>(
  {},
);

/** Shows an amount, the parts that it is split into, and the orders that make up each part. */
export function DrillDownView(props: DrillDownProps) {
  const { dateLine = {}, fen, size = 88, count, failure, onReload, isPast, tabs, children, isShown } = props;
  useOnEvent(orderEvent, () => onReload?.(), isShown);
  return (
    <>
      {onReload && <FailureBar text={failure?.message} onRetry={onReload} />}
      <Box centerH testID="headline" style={styles.head}>
        {dateLine && <DateHeader {...dateLine} />}
        <Box row style={styles.figures}>
          <Amount fen={fen} size={size} room={9} />
          {'count' in props && <Figure value={count} unit="单" />}
        </Box>
      </Box>
      <DrillDownContext value={{ isShown, onPull: isPast ? undefined : onReload }}>
        {tabs ? (
          <SwitchTabToggle
            tabBarStyle={styles.bar}
            labelSize={needsSmallLabels(tabs) ? 24 : undefined}
            tabs={tabs.map(({ label, fen, yuan, count }) => ({
              label,
              value: yuan ?? (fen === undefined ? fen : toYuanWithFen(fen)),
              count,
              count_unit: count === undefined ? undefined : '单',
            }))}
          >
            {tabs.map(({ label, body }) => (
              <Fragment key={label}>{body}</Fragment>
            ))}
          </SwitchTabToggle>
        ) : (
          children
        )}
      </DrillDownContext>
    </>
  );
}

export const DrillDownScreen = (props: DrillDownProps) => (
  <SafeView>
    <DrillDownView {...props} />
  </SafeView>
);
