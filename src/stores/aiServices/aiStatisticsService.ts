import { get } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** Shown exactly as the server sends it. */
type Count = number | string;

interface AddedTimes<Row> {
  list?: Row[] | null;
  total?: Count;
}

export interface AddedHours {
  /** A weekday. */
  name: string;
  /** The venue's own opening hours. */
  times?: string[] | null;
  kovan?: Count;
}

export interface AddedDays {
  /** A holiday. */
  name: string;
  shutdown_count?: Count;
}

type ClubFigure =
  | 'club_count'
  | 'member_count'
  | 'activity_bulletin_count'
  | 'month_activity_count'
  /** In fen. */
  | 'month_bill_money';

/** Statistics on what a venue has gained from the AI services. */
export const aiStatisticsService = {
  /**
   * Loads the extra opening time that the venue has gained as an AI venue: hours per week, and days per year
   * on which other venues close.
   */
  getAddedTimes: get('stadium/business-info', venueParams).returns<{
    business?: AddedTimes<AddedHours> | null;
    shutdown?: AddedTimes<AddedDays> | null;
  } | null>(),
  getClubStatistics: get('club/statistics', venueParams).returns<Partial<Record<ClubFigure, Count>> | null>(),
};
