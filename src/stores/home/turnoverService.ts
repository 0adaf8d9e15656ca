import { today } from 'kovan-util/clock';
import { get } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

interface Period {
  stadium_id?: number;
  /** "YYYY-MM-DD HH:mm:ss"; today when missing. */
  from?: string;
  to?: string;
}

export const turnoverService = {
  getTurnoverFromTo: get('turnover/from-to', ({ stadium_id, from, to }: Period) => ({
    ...ofVenue(stadium_id),
    time_from: from || `${today()} 00:00:00`,
    time_to: to || `${today()} 23:59:59`,
  })),
};
