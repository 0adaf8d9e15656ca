import { Column, Row } from 'kovan-component/layout';
import { PullControl } from 'kovan-component/list/PullControl';
import { Viewport } from 'kovan-component/list/Viewport';
import { usePalette } from 'kovan-component/palette';
import { Failed, FailureBar } from 'kovan-component/states';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import type { Failure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { useOrderChanges } from '@/components/screen/useReloadOn';
import type { FinanceMonth } from '@/stores/finance/financeService';
import { noMonthsText } from '@/stores/finance/MonthFigures';

const styles = createStyle({
  page: { flexGrow: 1, gap: 16, paddingBottom: 32 },
  period: { gap: 8, flexShrink: 1 },
  notice: { gap: 16, paddingHorizontal: 32, paddingTop: 16 },
});

/** Returns the title of a month, to show until the list of months has loaded. */
export const monthTitle = (monthsAgo: number) => now().subtract(monthsAgo, 'month').format('YYYY年MM月');

/**
 * Lets the manager pick a month or quarter. Resolves to its index, or to `undefined` if the manager cancels
 * or keeps the `current` one, or if the venue changes meanwhile.
 */
export async function pickPeriod(periods: FinanceMonth[], current: number, title = '选择月份') {
  if (!periods.length) return void toastInfo(noMonthsText);
  const { venue } = currentScope();
  const titles = periods.map((period) => period.title);
  const picked = await pickerWithCustom(current, titles, title);
  return picked === current || venue !== currentScope().venue ? undefined : picked;
}

/** Shows the months or the quarter that a report covers. Without `onPress`, they can't be changed. */
export function PeriodButton({ title, onPress }: { title?: string; onPress?: () => unknown }) {
  const { text } = usePalette();
  return (
    <Row
      centerV
      style={[touch, styles.period]}
      onPress={onPress}
      accessibilityLabel={onPress && (title || '选择月份')}
    >
      <Text bold size={32} color={text} style={styles.period}>
        {title}
      </Text>
      {onPress && <Icons name="triangle_down" size={24} color={text} />}
    </Row>
  );
}

export const UnitNote = () => (
  <Text size={26} color={usePalette().text2}>
    单位：元
  </Text>
);

/** Label after a name that says what a tap does: 修改 or 详情. */
export const ActionLabel = ({ text }: { text: string }) => (
  <Text size={26} color="brandText">
    {text}
  </Text>
);

export const SampleNotice = ({ reason, reportName }: { reason: string; reportName: string }) => (
  <Row centerV style={styles.notice}>
    <Icons name="arrow_down" size={48} color="brand" />
    <Column flex>
      {[reason, `以下是「${reportName}」示例`].map((line) => (
        <Text key={line} size={28} lineHeight={42} color="brand">
          {line}
        </Text>
      ))}
    </Column>
  </Row>
);

interface ReportViewProps {
  figures: { data?: unknown; failure?: Failure; loading: boolean };
  load: () => unknown;
  /**
   * Whether the report has to load, for example after a change of month or venue. Called while rendering, so
   * that it is checked again when a store that it reads changes.
   */
  isDue: () => boolean;
  /** Stays visible if the report fails to load, so that the manager can choose another month. */
  head: ReactNode;
  children: ReactNode;
}

/**
 * A scrolling page for a report. Loads the report when the page opens, when `isDue` returns true, when an
 * order has changed, and on pull-to-refresh.
 */
export const ReportView = observer(({ figures, load, isDue, head, children }: ReportViewProps) => {
  const { data, failure, loading } = figures;
  const [viewport] = useState(() => new Viewport());
  const isNew = useRef(true);
  const due = isDue();
  useEffect(() => {
    if (isNew.current || (due && isDue())) load();
    isNew.current = false;
  });
  useOrderChanges(load);
  const hasLoaded = data !== undefined;
  return (
    <ScrollView
      style={styles.flex}
      contentContainerStyle={styles.page}
      showsVerticalScrollIndicator={false}
      tabIndex={0}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => viewport.scrolledTo(nativeEvent.contentOffset.y)}
      refreshControl={
        <PullControl refreshing={loading && hasLoaded && viewport.isAtStart} onRefresh={load} />
      }
    >
      {hasLoaded && <FailureBar text={failure?.message} onRetry={load} />}
      {head}
      {failure && !hasLoaded ? <Failed failure={failure} onRetry={load} /> : children}
    </ScrollView>
  );
});
