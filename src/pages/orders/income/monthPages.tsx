import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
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

type Shown = [view: IncomeView, income: Income];

const headlineSize = 100;

/** Where the headline of the current month comes from: one of the home tabs has loaded it, as a rule. */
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

const currentPage = (source: keyof typeof headlines, read: () => Shown) =>
  observer(() => {
    const headline = headlines[source];
    const [view, income] = read();
    const month = thisMonth();
    const ask = async () => ({ data: await rootStore.home.fetchAICurrentMonthIncome() });
    const parts = useAnswer(ask, [month], { quiet: true });
    // biome-ignore lint/correctness/useExhaustiveDependencies: an older headline wouldn't be the sum of the parts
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

function ofHome(): Income {
  const { home } = rootStore;
  const venue = home.known('AIStadiumCurrentIncome');
  return {
    total_fee: home.known('currentMonthAIIncome'),
    ai_robot_fee: home.known('KOCurrentMonthIncome'),
    ai_stadium_fee: venue && venue.bill_earning + venue.members_payment,
    members_payment: venue?.members_payment,
  };
}

function addedThisMonth(): Income {
  const added = rootStore.ai.known('aiStadiumCurrentMonthAddIncome');
  const figure = (name: keyof NonNullable<typeof added>) => added && (Number(added[name]) || 0);
  return {
    total_fee: figure('pure_earning'),
    add_business_time: figure('bill_earning'),
    add_business_time_count: figure('bill_count'),
    save_person_cost: figure('payment_save'),
    members_payment: ofHome().members_payment,
  };
}

type Figure = (name: Exclude<keyof MonthRow, 'date' | 'month'>) => number;

/** The month whose row in a year's list was pressed; without one, nothing in the current month. */
const datePage = (read: (figure: Figure) => Shown) =>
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
      ? [AIVenueIncomeView, ofHome()]
      : [MarketingIncomeView, { ...ofHome(), ai_stadium_fee: 0 }];
  }),
  CurrentMonthAIIncome: currentPage('home', () => [AIVenueIncomeView, ofHome()]),
  CurrentMonthBookingIncome: currentPage('home', () => [MarketingIncomeView, ofHome()]),
  CurrentMonthAddIncome: currentPage('ai', () => [AddedIncomeView, addedThisMonth()]),

  CurrentMonthIncomeWithDate: datePage((figure) => {
    const both = { total_fee: figure('total_fee'), ai_robot_fee: figure('ai_robot_fee') };
    return rootStore.stadium.is_ai
      ? [AIVenueIncomeView, { ...both, ai_stadium_fee: figure('ai_stadium_fee') }]
      : [MarketingIncomeView, { ...both, ai_stadium_fee: figure('gaoditotal') }];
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
