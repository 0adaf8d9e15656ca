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
  /** Nothing while it isn't known. */
  fen?: number | string;
  /** In place of the fen: stands as it is. */
  yuan?: string;
  count?: number;
  body: ReactNode;
}

interface DrillDownProps {
  /** Today, unless it says otherwise; null for no date line. */
  dateLine?: ComponentProps<typeof DateHeader> | null;
  /** Nothing while it isn't known. */
  fen?: number;
  /** Of its digits. */
  size?: number;
  /** Of the orders. A page without this property counts none. */
  count?: number;
  /** Why the figures didn't come. */
  failure?: Failure;
  /** Asks for the figures anew: after a failure, with a list that is pulled, and when an order has changed. */
  onReload?: () => unknown;
  /** The figures are of the past: a list that is pulled leaves them alone. */
  isPast?: boolean;
  tabs?: DrillDownTab[];
  /** In place of tabs. */
  children?: ReactNode;
  /** No: another page of a pager shows. */
  isShown?: boolean;
}

const styles = createStyle({
  head: { paddingTop: 16, paddingBottom: 24, rowGap: 8 },
  figures: { alignItems: 'baseline', columnGap: 32 },
  bar: { marginHorizontal: 16, marginBottom: 16, borderRadius: 16 },
});

/** For further tabs inside of a tab. */
export const tabBarStyle = styles.bar;

/** Three tabs have room for seven characters each. */
const isTight = (tabs: DrillDownTab[]) => tabs.length > 2 && tabs.some(({ label }) => label.length > 7);

/** What a screen tells its lists. */
export const DrillDown = createContext<Pick<DrillDownProps, 'isShown'> & { onPull?: () => unknown }>({});

/** A figure, what it divides into, and the orders behind each part. */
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
      <DrillDown value={{ isShown, onPull: isPast ? undefined : onReload }}>
        {tabs ? (
          <SwitchTabToggle
            tabBarStyle={styles.bar}
            labelSize={isTight(tabs) ? 24 : undefined}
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
      </DrillDown>
    </>
  );
}

export const DrillDownScreen = (props: DrillDownProps) => (
  <SafeView>
    <DrillDownView {...props} />
  </SafeView>
);
