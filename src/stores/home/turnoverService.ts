import { today } from 'kovan-util/clock';
import { get } from 'kovan-util/service';
import type { TurnoverFigures } from '../finance/incomeTypes';
import { AGNET, BILL_VALID } from '../orders/codes';
import { venueParams } from '../venueParams';

interface Period {
  stadium_id?: number;
  /** Start of the period, as "YYYY-MM-DD HH:mm:ss". By default, the period is today. */
  from?: string;
  to?: string;
}

/** Statistics for each day of a month; the keys are "YYYY-MM-DD". */
export type DayFigures = Record<string, Record<string, unknown> | null>;

const dayFiguresRequest = (path: string, params: object) =>
  get(path, {
    page: 1,
    page_size: 40,
    stadium_id: 0,
    month: '',
    bill_status: BILL_VALID,
    ...params,
  }).returns<DayFigures | null>();

const cardFilter = { channel_code: ['stadium_balance'] };

export const turnoverService = {
  getManualMonth: dayFiguresRequest('turnover/dealby2month', { deal_by: AGNET }),
  getPlayMonth: dayFiguresRequest('turnover/same-day-play-month', cardFilter),
  getCardPayMonth: dayFiguresRequest('turnover/month', cardFilter),
  getTurnoverFromTo: get('turnover/from-to', ({ stadium_id, from, to }: Period) => ({
    ...venueParams(stadium_id),
    time_from: from || `${today()} 00:00:00`,
    time_to: to || `${today()} 23:59:59`,
  })).returns<TurnoverFigures | null>(),
};
