import { get } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

export interface FinanceMonth {
  title: string;
  date_start: string;
  date_end: string;
}

export const financeService = {
  /** From the current month backwards. */
  getMonths: get('finance/month-list', ofVenue).gives<FinanceMonth[] | null>(),
};
