import { get } from 'kovan-util/service';
import type { DayIncome, IncomeSources, IncomeSummary } from '../finance/incomeTypes';
import type { IncomeDetail } from '../finance/types';
import { ofVenue } from '../ofVenue';

interface Period {
  /** "YYYY-MM-DD" */
  from: string;
  to: string;
  stadium_id?: number;
}

const ofPeriod = ({ from, to, stadium_id }: Period) => ({
  date_start: from,
  date_end: to,
  ...ofVenue(stadium_id),
  retryTime: 3,
});

/** What a venue earned in a month or between two days. */
export const earningService = {
  getEarningSummary: get('earning/summary', {
    from: '',
    to: '',
    date_start: '',
    date_end: '',
    stadium_id: 0,
  }).gives<IncomeSummary | null>(),
  getEarningStatistics: get('earning/from-to-statistics', ofPeriod).gives<DayIncome[] | null>(),
  getEarningPieChart: get('earning/from-to-pie-chart', ofPeriod).gives<IncomeSources | null>(),
  getEarningDetail: get('earning/detail', {
    stadium_id: 0,
    date_start: '',
    date_end: '',
    retryTime: 3,
  }).gives<IncomeDetail | null>(),
  getBillCurrentMonthAddIncome: get('earning/bill-add-current-month', (venueId?: number) => ({
    ...ofVenue(venueId),
    retryTime: 3,
  })),
  getKOCurrentMonthIncome: get('earning/kiko-robot-current-month', ofVenue),
  getAIStadiumCurrentMonthIncome: get('earning/kovan-current-month', ofVenue).gives<Partial<
    Record<'bill_earning' | 'members_payment', number | string>
  > | null>(),
};

/** What the equipment cabinet and the court robot of a venue earned, and what the cabinet holds. */
export const aiServiceEarningService = {
  getAIEquipmentBoxStock: get('stadium-slop-chest/stuff', ofVenue),
  getAIServiceCurrentMonthIncome: get('earning/ai-service-current-month', ofVenue),
  getAIEquipmentBoxTodayIncome: get('earning/slop-chest-today', ofVenue),
  getAIZUVEKRobotTodayIncome: get('earning/robot-today', ofVenue),
};
