import { get } from 'kovan-util/service';
import type { DayIncome, IncomeSources, IncomeSummary } from '../finance/incomeTypes';
import type { IncomeDetail } from '../finance/types';
import { venueParams } from '../venueParams';

interface Period {
  /** "YYYY-MM-DD" */
  from: string;
  to: string;
  stadium_id?: number;
}

const periodParams = ({ from, to, stadium_id }: Period) => ({
  date_start: from,
  date_end: to,
  ...venueParams(stadium_id),
  retryTime: 3,
});

/** Requests for a venue's earnings in a month or between two days. */
export const earningService = {
  getEarningSummary: get('earning/summary', {
    from: '',
    to: '',
    date_start: '',
    date_end: '',
    stadium_id: 0,
  }).returns<IncomeSummary | null>(),
  getEarningStatistics: get('earning/from-to-statistics', periodParams).returns<DayIncome[] | null>(),
  getEarningPieChart: get('earning/from-to-pie-chart', periodParams).returns<IncomeSources | null>(),
  getEarningDetail: get('earning/detail', {
    stadium_id: 0,
    date_start: '',
    date_end: '',
    retryTime: 3,
  }).returns<IncomeDetail | null>(),
  getBillCurrentMonthAddIncome: get('earning/bill-add-current-month', (venueId?: number) => ({
    ...venueParams(venueId),
    retryTime: 3,
  })),
  getKOCurrentMonthIncome: get('earning/kiko-robot-current-month', venueParams),
  getAIStadiumCurrentMonthIncome: get('earning/kovan-current-month', venueParams).returns<Partial<
    Record<'bill_earning' | 'members_payment', number | string>
  > | null>(),
};

/** Requests for the income from a venue's equipment cabinet and court robot, and for the cabinet's stock. */
export const aiServiceEarningService = {
  getAIEquipmentBoxStock: get('stadium-slop-chest/stuff', venueParams),
  getAIServiceCurrentMonthIncome: get('earning/ai-service-current-month', venueParams),
  getAIEquipmentBoxTodayIncome: get('earning/slop-chest-today', venueParams),
  getAIZUVEKRobotTodayIncome: get('earning/robot-today', venueParams),
};
