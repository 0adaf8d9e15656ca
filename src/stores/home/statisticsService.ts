import { getApi } from 'kovan-util/api';
import { today } from 'kovan-util/clock';
import { get } from 'kovan-util/service';

export type StatisticsPage = 'main' | 'business' | 'management';

/** Today's figures of a venue for one of the home tabs. `scope` names the parts that are wanted. */
export const getStatistics = (page: StatisticsPage, stadium_id: number, scope: string) =>
  getApi(`stadium-statistics/${page}`, { stadium_id, date_start: today(), date_end: today(), scope });

export const getSummaryCount = get('stadium-statistics/summary-count');

/** What the grounds of a venue bring in on a day, and how many are taken in each hour. */
export const getStadiumGroundDailySituation = get(
  'stadium-ground/daily-situation-info',
  (stadium_id: number, date: string = today()) => ({ stadium_id, date, retryTime: 3 }),
);

const ofVenue = (stadium_id: number) => ({ stadium_id, retryTime: 3 });
/** Which AI equipment the venue has, tile by tile. */
export const getAIEquipmentControl = get('stadium/ai-equipment-control', ofVenue);
/** How many hours a day the venue is open longer for being an AI venue. */
export const getAIHours = get('stadium/ai-hours', ofVenue);
