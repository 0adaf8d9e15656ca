import { today } from 'kovan-util/clock';
import { get } from 'kovan-util/service';
import type { TurnoverFigures } from '../finance/incomeTypes';
import { ofVenue } from '../ofVenue';
import { AGNET, BILL_VALID } from '../orders/codes';

interface Period {
  stadium_id?: number;
  /** "YYYY-MM-DD HH:mm:ss"; today when missing. */
  from?: string;
  to?: string;
}

/** The figures of a month by its days, "YYYY-MM-DD". */
export type DayFigures = Record<string, Record<string, unknown> | null>;

const daysOf = (path: string, keys: object) =>
  get(path, {
    page: 1,
    page_size: 40,
    stadium_id: 0,
    month: '',
    bill_status: BILL_VALID,
    ...keys,
  }).gives<DayFigures | null>();

const byCard = { channel_code: ['stadium_balance'] };

export const turnoverService = {
  getManualMonth: daysOf('turnover/dealby2month', { deal_by: AGNET }),
  getPlayMonth: daysOf('turnover/same-day-play-month', byCard),
  getCardPayMonth: daysOf('turnover/month', byCard),
  getTurnoverFromTo: get('turnover/from-to', ({ stadium_id, from, to }: Period) => ({
    ...ofVenue(stadium_id),
    time_from: from || `${today()} 00:00:00`,
    time_to: to || `${today()} 23:59:59`,
  })).gives<TurnoverFigures | null>(),
};
