import { figure, keptFigure, ofDay, ofMonth } from './FigureStore';
import { zeros } from './zeros';

/** How the venue is paid, and what it gets. Amounts are in fen; what they mean depends on the method. */
export interface SettlementSummary {
  money: number;
  settled_money?: number;
  /** 0 or no: no receiving account yet. */
  setting_status: number | boolean;
  /**
   * 0 to WeChat, 2 to Alipay, others above 0 to a bank; -1 the platform splits each payment; -2 monthly
   * statement of an AI venue, -3 and below the same, paid to a bank.
   */
  method: number;
  title: string;
}

interface RobotStatus {
  /** 1: the first title stands; 2: all of them scroll. */
  type: number;
  list: { title: string; desc?: string }[];
  summary?: string;
}

interface WithMoney {
  /** In fen. */
  money?: number;
}

/** What the AI home and the AI pages around it show. Amounts are in fen. */
export const aiFigures = {
  aiStadiumCurrentMonthAddIncome: ofMonth(
    keptFigure(
      zeros('total pure_earning bill_earning bill_count payment_save members_payment'),
      'month_ai_earning',
    ),
  ),
  settlement: ofMonth(
    keptFigure<SettlementSummary>({ money: 0, setting_status: false, method: 0, title: '' }, 'settlement'),
  ),
  todayBusinessTime: ofDay(
    keptFigure({ is_ai: false, hours: 24, times: ['0:00-12:00'] }, 'today_business_time'),
  ),
  robotTessaro: keptFigure<RobotStatus>({ type: 0, list: [] }, 'robot_tessaro'),
  stadiumUser: ofMonth(keptFigure(zeros('month_new total'), 'stadium_user')),
  stadiumVip: ofMonth(
    keptFigure<WithMoney & Record<'month_new' | 'total', number>>(zeros('month_new total'), 'stadium_vip'),
  ),
  stadiumClub: keptFigure<WithMoney & Record<'total_members' | 'total', number>>(
    zeros('total_members total'),
    'stadium_club',
  ),
  /** Whether there is something that the manager hasn't looked at. */
  stadiumPublicity: keptFigure({ has_new_material: false, has_new_poster: false }),

  add_business_time: ofDay(figure(0)),
  /** By tile: below 0 hidden, 0 shown but off, above 0 usable. */
  ai_equipment_control: figure({
    ...zeros('remote_entry remote_all remote_full duty_clean duty_manage duty_maintenance'),
    ...zeros('guard_broadcast guard_gate guard_ground guard_power_off guard_authorize'),
    ...zeros('guard_ground_light guard_road_light guard_operate_log guard_manage_rule'),
  }),
  koRobotCurrentMonthIncome: ofMonth(figure(0)),
  /** By the goods' names. */
  equipmentsStock: figure<Record<string, number>>({}),
  newServiceCurrentMonthIncome: ofMonth(figure(zeros('robot slop-chest total'))),
  newServiceZUVEKRobotTodayIncome: ofDay(figure(0)),
  newServiceAIEquipmentBoxTodayIncome: ofDay(figure(0)),
};
