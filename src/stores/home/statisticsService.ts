import { getApi } from 'kovan-util/api';
import { today } from 'kovan-util/clock';
import { get } from 'kovan-util/service';
import { zeros } from './zeros';

export type StatisticsPage = 'main' | 'business' | 'management';

/** The blocks that were asked for. Those that a table of figures names are taken as they come. */
export interface Statistics {
  player_bill?: { total?: number | string };
  month_ai_earning?: { total?: number | string };
  ai_analysis?: { title: string; value: string };
  robot_tessaro?: { type?: number; list?: { title: string; desc?: string }[]; summary?: string };
  today_business_time: { is_ai: boolean; hours: number; times?: string[] | null };
  /** When the newest ones were published. */
  stadium_publicity?: { has_new_material?: string; has_new_poster?: string };
  [block: string]: unknown;
}

/** Amounts are in fen; `graph` counts the taken grounds of each hour. */
export const blankSituation = {
  graph: zeros('0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19 20 21 22 23'),
  ...zeros('total_receive total_receive_count kovan_receive kovan_receive_count'),
  ...zeros('manual_receive manual_receive_count manual_total_fee manual_total_count'),
  ...zeros('manual_unpaid manual_unpaid_count manual_paid manual_paid_count'),
  ...zeros('manual_paid_kovan manual_paid_kovan_count'),
};

/** Today's figures of a venue for one of the home tabs. `scope` names the parts that are wanted. */
export const getStatistics = (page: StatisticsPage, stadium_id: number, scope: string) =>
  getApi<Statistics | null>(`stadium-statistics/${page}`, {
    stadium_id,
    date_start: today(),
    date_end: today(),
    scope,
  });

export const getSummaryCount = get('stadium-statistics/summary-count').gives<{
  stadium_count?: number | string;
} | null>();

/** What the grounds of a venue bring in on a day, and how many are taken in each hour. */
export const getStadiumGroundDailySituation = get(
  'stadium-ground/daily-situation-info',
  (stadium_id: number, date: string = today()) => ({ stadium_id, date, retryTime: 3 }),
).gives<typeof blankSituation | null>();

const ofVenue = (stadium_id: number) => ({ stadium_id, retryTime: 3 });
/** Which AI equipment the venue has, tile by tile. */
export const getAIEquipmentControl = get('stadium/ai-equipment-control', ofVenue);
/** How many hours a day the venue is open longer for being an AI venue. */
export const getAIHours = get('stadium/ai-hours', ofVenue);
