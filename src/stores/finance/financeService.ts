import { get } from 'kovan-util/service';
import { venueParams } from '../venueParams';

export interface FinanceMonth {
  title: string;
  date_start: string;
  date_end: string;
}

export const financeService = {
  /**
   * Returns the months to choose from in the finance reports, starting with the current one and going back.
   */
  getMonths: get('finance/month-list', venueParams).returns<FinanceMonth[] | null>(),
};
