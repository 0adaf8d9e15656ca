import { getApi } from 'kovan-util/api';
import { today } from 'kovan-util/clock';
import { get } from 'kovan-util/service';
import { zeros } from './zeros';

export type StatisticsPage = 'main' | 'business' | 'management';

/**
 * Statistics for a home tab, by name. Only contains those that were requested. Those that aren't declared
 * here are passed on to the tab's store unchanged.
 */
export interface Statistics {
  player_bill?: { total?: number | string };
  month_ai_earning?: { total?: number | string };
  ai_analysis?: { title: string; value: string };
  robot_tessaro?: { type?: number; list?: { title: string; desc?: string }[]; summary?: string };
  today_business_time: { is_ai: boolean; hours: number; times?: string[] | null };
  /** Publication times of the newest publicity material and the newest poster. */
  stadium_publicity?: { has_new_material?: string; has_new_poster?: string };
  [block: string]: unknown;
}

/**
 * The courts' income and occupancy until they have loaded. Amounts are in fen; `graph` is the number of
 * occupied courts in each hour.
 */
export const blankSituation = {
  graph: zeros('0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19 20 21 22 23'),
  ...zeros('total_receive total_receive_count kovan_receive kovan_receive_count'),
  ...zeros('manual_receive manual_receive_count manual_total_fee manual_total_count'),
  ...zeros('manual_unpaid manual_unpaid_count manual_paid manual_paid_count'),
  ...zeros('manual_paid_kovan manual_paid_kovan_count'),
};

/**
 * Returns a venue's current statistics for a home tab. `scope` lists the parts to return, separated by
 * commas, or names the only part to leave out, as in "-ai".
 */
export const getStatistics = (page: StatisticsPage, stadium_id: number, scope: string) =>
  getApi<Statistics | null>(`stadium-statistics/${page}`, {
    stadium_id,
    date_start: today(),
    date_end: today(),
    scope,
  });

export const getSummaryCount = get('stadium-statistics/summary-count').returns<{
  stadium_count?: number | string;
} | null>();

/** Returns the income from a venue's courts on a day, and the number of occupied courts in each hour. */
export const getStadiumGroundDailySituation = get(
  'stadium-ground/daily-situation-info',
  (stadium_id: number, date: string = today()) => ({ stadium_id, date, retryTime: 3 }),
).returns<typeof blankSituation | null>();

const paramsWithRetry = (stadium_id: number) => ({ stadium_id, retryTime: 3 });
/** Returns which controls of an unattended venue are available, such as its door. */
export const getAIEquipmentControl = get('stadium/ai-equipment-control', paramsWithRetry);
/** Returns how many more hours a day the venue is open as an AI venue. */
export const getAIHours = get('stadium/ai-hours', paramsWithRetry);
