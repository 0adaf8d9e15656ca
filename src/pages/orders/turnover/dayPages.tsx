import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { today } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { DrillDownScreen } from './DrillDownScreen';
import type { DayRow } from './days';
import { figureOf, kinds, type TurnoverKind, totalOf } from './kinds';
import { PagedBillList } from './PagedBillList';
import { type OpenedRow, useOpenedRow } from './useOpenedRow';

const isAiFor = ({ hasAiTotals }: TurnoverKind) => Boolean(hasAiTotals && rootStore.ai.isAi);

/**
 * Creates the page that opens from one of today's amounts on the home screen. It shows the numbers that the
 * `home` store has loaded.
 */
const dayPage = (kind: TurnoverKind, onOpen?: () => unknown) =>
  observer(() => {
    const { home } = rootStore;
    const record = home.getFigure(kind.figures);
    const date = today();
    const { venue } = currentScope();
    useEffect(() => void onOpen?.(), []);
    // biome-ignore lint/correctness/useExhaustiveDependencies: reloads the figures together with the lists
    useEffect(() => void home.fetchStatistics(), [date, venue]);

    const total =
      record &&
      totalOf(
        record,
        kind.total,
        kind.parts.map((part) => part.today),
      );
    return (
      <DrillDownScreen
        fen={total?.fen}
        count={total?.count}
        failure={home.failureOf('-ai')}
        onReload={() => home.fetchStatistics()}
        tabs={kind.parts.map(({ label, list, today: fields }) => ({
          label,
          ...(record && figureOf(record, fields)),
          body: <PagedBillList list={list} date={date} isAi={isAiFor(kind)} />,
        }))}
      />
    );
  });

/** Like `dayPage`, but for the day that was tapped in the list of days. */
const datePage = (kind: TurnoverKind, onOpen?: () => unknown) =>
  observer((screen: ScreenProps<OpenedRow<DayRow>>) => {
    const { income, figures, failure, reload } = useOpenedRow(screen);
    useEffect(() => void onOpen?.(), []);
    if (!income?.d)
      return (
        <SafeView>
          <Empty text="暂无资料" />
        </SafeView>
      );

    const { d: date } = income;
    const lists = { date, isAi: isAiFor(kind) };
    const tabs = kind.parts.map(({ label, list, past }) => ({
      label,
      ...figureOf(figures, past),
      body: <PagedBillList list={list} {...lists} />,
    }));
    return (
      <DrillDownScreen
        isPast={date < today()}
        dateLine={{ date, custom: true }}
        failure={failure}
        onReload={reload}
        {...figureOf(figures, ['total_fee', 'total_count'])}
        tabs={kind.pastList ? undefined : tabs}
      >
        {kind.pastList && <PagedBillList list={kind.pastList} {...lists} />}
      </DrillDownScreen>
    );
  });

const refreshMonthIncome = () => rootStore.home.fetchAICurrentMonthIncome();

export const dayPages = {
  TodayIncome: dayPage(kinds.received),
  TodayIncomeWithDate: datePage(kinds.received),
  TodayManualBill: dayPage(kinds.manual, refreshMonthIncome),
  TodayManualBillWithDate: datePage(kinds.manual, refreshMonthIncome),
  TodayPlayBill: dayPage(kinds.play),
  TodayPlayBillWithDate: datePage(kinds.play),
  TodayVipCardPayBill: dayPage(kinds.card),
  TodayVipCardPayBillWithDate: datePage(kinds.card, refreshMonthIncome),
};
