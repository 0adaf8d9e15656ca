import { cachedFigure, figure, ofDay, ofMonth } from './FigureStore';
import { zeros } from './zeros';

/** How the venue is paid, and how much. Amounts are in fen; their meaning depends on `method`. */
export interface SettlementSummary {
  money: number;
  settled_money?: number;
  /** 0 or false if the venue has no receiving account yet. */
  setting_status: number | boolean;
  /**
   * How the venue gets its money; see `payoutMethods`. 0: transferred to WeChat, 2: to Alipay, other positive
   * values: to a bank. -1: the venue receives its share of each payment immediately. -2: by the monthly
   * statement of an AI venue. -3 and below: by such a statement, paid to a bank.
   */
  method: number;
  title: string;
}

interface RobotStatus {
  /** 1 shows only the first title, 2 scrolls through all of them. */
  type: number;
  list: { title: string; desc?: string }[];
  summary?: string;
}

interface WithMoney {
  /** In fen. */
  money?: number;
}

/** Statistics of the AI tab and the related AI pages. Amounts are in fen. */
export const aiFigures = {
  aiStadiumCurrentMonthAddIncome: ofMonth(
    cachedFigure(
      zeros('total pure_earning bill_earning bill_count payment_save members_payment'),
      'month_ai_earning',
    ),
  ),
  settlement: ofMonth(
    cachedFigure<SettlementSummary>({ money: 0, setting_status: false, method: 0, title: '' }, 'settlement'),
  ),
  todayBusinessTime: ofDay(
    cachedFigure({ is_ai: false, hours: 24, times: ['0:00-12:00'] }, 'today_business_time'),
  ),
  robotTessaro: cachedFigure<RobotStatus>({ type: 0, list: [] }, 'robot_tessaro'),
  stadiumUser: ofMonth(cachedFigure(zeros('month_new total'), 'stadium_user')),
  stadiumVip: ofMonth(
    cachedFigure<WithMoney & Record<'month_new' | 'total', number>>(zeros('month_new total'), 'stadium_vip'),
  ),
  stadiumClub: cachedFigure<WithMoney & Record<'total_members' | 'total', number>>(
    zeros('total_members total'),
    'stadium_club',
  ),
  /** Whether there is new publicity material or a new poster that the manager hasn't looked at. */
  stadiumPublicity: cachedFigure({ has_new_material: false, has_new_poster: false }),

  add_business_time: ofDay(figure(0)),
  /**
   * State of each control of an unattended venue, such as its door: hidden if negative, shown but disabled if
   * 0, usable if positive.
   */
  ai_equipment_control: figure({
    ...zeros('remote_entry remote_all remote_full duty_clean duty_manage duty_maintenance'),
    ...zeros('guard_broadcast guard_gate guard_ground guard_power_off guard_authorize'),
    ...zeros('guard_ground_light guard_road_light guard_operate_log guard_manage_rule'),
  }),
  koRobotCurrentMonthIncome: ofMonth(figure(0)),
  /** Number of items in stock, by product name. */
  equipmentsStock: figure<Record<string, number>>({}),
  newServiceCurrentMonthIncome: ofMonth(figure(zeros('robot slop-chest total'))),
  newServiceZUVEKRobotTodayIncome: ofDay(figure(0)),
  newServiceAIEquipmentBoxTodayIncome: ofDay(figure(0)),
};
