import { today } from 'kovan-util/clock';
import { get } from 'kovan-util/service';

interface Period {
  stadium_id?: number;
  /** "YYYY-MM-DD HH:mm:ss"; today when missing. */
  from?: string;
  to?: string;
}

export const turnoverService = {
  getTurnoverFromTo: get('turnover/from-to', ({ stadium_id, from, to }: Period) => ({
    stadium_id: stadium_id || 0,
    time_from: from || `${today()} 00:00:00`,
    time_to: to || `${today()} 23:59:59`,
  })),
};
