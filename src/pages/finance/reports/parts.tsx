import { useInk } from 'kovan-component/ground';
import { Column, Row } from 'kovan-component/layout';
import { PullControl } from 'kovan-component/list/PullControl';
import { Viewport } from 'kovan-component/list/Viewport';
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
import { noMonthsText } from '@/stores/finance/MonthAnswer';

const styles = createStyle({
  page: { flexGrow: 1, gap: 16, paddingBottom: 32 },
  period: { gap: 8, flexShrink: 1 },
  notice: { gap: 16, paddingHorizontal: 32, paddingTop: 16 },
});

/** Stands for the chosen month while the list of months is missing. */
export const monthTitle = (monthsAgo: number) => now().subtract(monthsAgo, 'month').format('YYYY年MM月');

/** The position of another month or quarter; nothing when it stays, or the venue has changed meanwhile. */
export async function pickPeriod(periods: FinanceMonth[], current: number, title = '选择月份') {
  if (!periods.length) return void toastInfo(noMonthsText);
  const { venue } = currentScope();
  const titles = periods.map((period) => period.title);
  const picked = await pickerWithCustom(current, titles, title);
  return picked === current || venue !== currentScope().venue ? undefined : picked;
}

/** The months or the quarter that the figures are of. Without `onPress` there is no other to choose. */
export function PeriodButton({ title, onPress }: { title?: string; onPress?: () => unknown }) {
  const { text } = useInk();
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
  <Text size={26} color={useInk().text2}>
    单位：元
  </Text>
);

/** "修改" or "详情" behind a name. */
export const Mark = ({ text }: { text: string }) => (
  <Text size={26} color="brandText">
    {text}
  </Text>
);

export const SampleNotice = ({ why, of }: { why: string; of: string }) => (
  <Row centerV style={styles.notice}>
    <Icons name="arrow_down" size={48} color="brand" />
    <Column flex>
      {[why, `以下是「${of}」示例`].map((line) => (
        <Text key={line} size={28} lineHeight={42} color="brand">
          {line}
        </Text>
      ))}
    </Column>
  </Row>
);

interface ReportViewProps {
  answer: { data?: unknown; failure?: Failure; loading: boolean };
  load: () => unknown;
  /** Asked while drawing: another month or venue has been chosen. */
  isDue: () => boolean;
  /** Stays when the figures couldn't load, so that another month can be chosen. */
  head: ReactNode;
  children: ReactNode;
}

/** Loads its figures when it opens, when they are due, when an order has changed and when it is pulled down. */
export const ReportView = observer(({ answer, load, isDue, head, children }: ReportViewProps) => {
  const { data, failure, loading } = answer;
  const [viewport] = useState(() => new Viewport());
  const isNew = useRef(true);
  const due = isDue();
  useEffect(() => {
    if (isNew.current || (due && isDue())) load();
    isNew.current = false;
  });
  useOrderChanges(load);
  const isKnown = data !== undefined;
  return (
    <ScrollView
      style={styles.flex}
      contentContainerStyle={styles.page}
      showsVerticalScrollIndicator={false}
      tabIndex={0}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => viewport.scrolledTo(nativeEvent.contentOffset.y)}
      refreshControl={<PullControl refreshing={loading && isKnown && viewport.isAtStart} onRefresh={load} />}
    >
      {isKnown && <FailureBar text={failure?.message} onRetry={load} />}
      {head}
      {failure && !isKnown ? <Failed failure={failure} onRetry={load} /> : children}
    </ScrollView>
  );
});
