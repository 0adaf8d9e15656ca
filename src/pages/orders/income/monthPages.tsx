import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { thisMonth, today } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { DrillDownScreen } from '../turnover/DrillDownScreen';
import { type OpenedRow, useOpenedRow } from '../turnover/useOpenedRow';
import type { MonthRow } from './periods';
import {
  AddedIncomeView,
  AIVenueIncomeView,
  type Income,
  type IncomeView,
  MarketingIncomeView,
} from './views';

type ViewAndIncome = [view: IncomeView, income: Income];

const headlineSize = 100;

/**
 * For each store, how it loads the current month's total, which is shown at the top of the page. One of the
 * home tabs has usually loaded it already.
 */
const headlines = {
  home: {
    load: () => rootStore.home.fetchStatisticsAI(),
    failure: () => rootStore.home.failureOf('ai'),
  },
  ai: {
    load: () => rootStore.ai.fetchStatisticsEarning(),
    failure: () => rootStore.ai.failureOf('earning'),
  },
};

const currentPage = (source: keyof typeof headlines, read: () => ViewAndIncome) =>
  observer(() => {
    const headline = headlines[source];
    const [view, income] = read();
    const month = thisMonth();
    const loadParts = async () => ({ data: await rootStore.home.fetchAICurrentMonthIncome() });
    const parts = useRequest(loadParts, [month], { quiet: true });
    // biome-ignore lint/correctness/useExhaustiveDependencies: reloads the main figure together with its parts
    useEffect(() => void headline.load(), [headline, month]);
    return (
      <DrillDownScreen
        size={headlineSize}
        fen={income.total_fee}
        tabs={view(income)}
        failure={parts.failure ?? headline.failure()}
        onReload={() => Promise.all([parts.reload(), headline.load()])}
      />
    );
  });

function homeIncome(): Income {
  const { home } = rootStore;
  const venue = home.getFigure('AIStadiumCurrentIncome');
  return {
    total_fee: home.getFigure('currentMonthAIIncome'),
    ai_robot_fee: home.getFigure('KOCurrentMonthIncome'),
    ai_stadium_fee: venue && venue.bill_earning + venue.members_payment,
    members_payment: venue?.members_payment,
  };
}

function addedThisMonth(): Income {
  const added = rootStore.ai.getFigure('aiStadiumCurrentMonthAddIncome');
  const figure = (name: keyof NonNullable<typeof added>) => added && (Number(added[name]) || 0);
  return {
    total_fee: figure('pure_earning'),
    add_business_time: figure('bill_earning'),
    add_business_time_count: figure('bill_count'),
    save_person_cost: figure('payment_save'),
    members_payment: homeIncome().members_payment,
  };
}

type Figure = (name: Exclude<keyof MonthRow, 'date' | 'month'>) => number;

/**
 * Creates the page of a month that was tapped in the list of months. If no month was passed, the page shows
 * the current month with amounts of 0.
 */
const datePage = (read: (figure: Figure) => ViewAndIncome) =>
  observer((screen: ScreenProps<OpenedRow<MonthRow>>) => {
    const { income: row, figures, failure, reload } = useOpenedRow(screen);
    const date = row?.date ?? today();
    const figure: Figure = (name) => Number(figures[name]) || 0;
    const [view, income] = read(figure);
    return (
      <DrillDownScreen
        isPast
        size={headlineSize}
        dateLine={{ date, useMonth: true }}
        failure={failure}
        onReload={reload}
        fen={income.total_fee}
        tabs={view({ ...income, date, members_payment: figure('members_payment') })}
      />
    );
  });

export const monthPages = {
  CurrentMonthIncome: currentPage('home', () => {
    const { info, is_ai_online_with_time } = rootStore.stadium;
    return Number(info.ai_sure_status) === 1 && is_ai_online_with_time
      ? [AIVenueIncomeView, homeIncome()]
      : [MarketingIncomeView, { ...homeIncome(), ai_stadium_fee: 0 }];
  }),
  CurrentMonthAIIncome: currentPage('home', () => [AIVenueIncomeView, homeIncome()]),
  CurrentMonthBookingIncome: currentPage('home', () => [MarketingIncomeView, homeIncome()]),
  CurrentMonthAddIncome: currentPage('ai', () => [AddedIncomeView, addedThisMonth()]),

  CurrentMonthIncomeWithDate: datePage((figure) => {
    const sharedFigures = { total_fee: figure('total_fee'), ai_robot_fee: figure('ai_robot_fee') };
    return rootStore.stadium.is_ai
      ? [AIVenueIncomeView, { ...sharedFigures, ai_stadium_fee: figure('ai_stadium_fee') }]
      : [MarketingIncomeView, { ...sharedFigures, ai_stadium_fee: figure('gaoditotal') }];
  }),
  CurrentMonthAddIncomeWithDate: datePage((figure) => [
    AddedIncomeView,
    {
      total_fee: figure('ai_stadium_fee'),
      add_business_time: figure('kovantotal'),
      add_business_time_count: figure('kovancount'),
      save_person_cost: figure('members_payment'),
    },
  ]),
};
