import { get } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** Shown as the server writes it. */
type Count = number | string;

interface Added<Row> {
  list?: Row[] | null;
  total?: Count;
}

export interface AddedHours {
  /** A weekday. */
  name: string;
  /** When the venue itself is open. */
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
  /** Fen. */
  | 'month_bill_money';

/** What the AI services have brought a venue. */
export const aiStatisticsService = {
  /** How much longer it is open for being an AI venue: hours a week, and days a year on which others close. */
  getAddedTimes: get('stadium/business-info', ofVenue).gives<{
    business?: Added<AddedHours> | null;
    shutdown?: Added<AddedDays> | null;
  } | null>(),
  getClubStatistics: get('club/statistics', ofVenue).gives<Partial<Record<ClubFigure, Count>> | null>(),
};
