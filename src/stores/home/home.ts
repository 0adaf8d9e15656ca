import { currentScope, forUser, inScope } from 'kovan-state/scope';
import { today } from 'kovan-util/clock';
import { handled } from 'kovan-util/failure';
import { leadingNumber } from 'kovan-util/number';
import { observable } from 'mobx';
import { earningService } from './earningService';
import { figure, figureStore, keptFigure, ofDay, ofMonth } from './FigureStore';
import { type Announcement, homeNoticeService } from './homeNoticeService';
import { blankSituation, getStadiumGroundDailySituation, getSummaryCount } from './statisticsService';
import { withList } from './withList';
import { zeros } from './zeros';

declare module 'kovan-state/rootStore' {
  interface Stores {
    home: HomeStore;
  }
}

/** Amounts are in fen. */
const figures = {
  todayIncome: ofDay(
    keptFigure(
      {
        ...zeros('turnover_total turnover_count bill_total bill_count bill_card_total card_bill_count'),
        ...zeros('recharge_total recharge_count vip_bill_money vip_bill_count'),
        ...zeros('vip_consume_money vip_consume_count manual_unpaid manual_unpaid_count'),
        ...zeros('manual_paid_kovan manual_paid_kovan_count manual_paid manual_paid_count'),
        ...zeros('player_count ground_time add_ground_time'),
      },
      'today_bill',
    ),
  ),
  todayPlayBill: ofDay(
    keptFigure(
      {
        ...zeros(
          'total_count total_fee unstart_count unstart_fee playing_count playing_fee end_count end_fee',
        ),
        ...zeros('user_count user_flow_count'),
      },
      'today_play',
    ),
  ),
  /** Orders without any interaction between players and venue. */
  unspeakCount: ofDay(keptFigure(0)),
  currentMonthAIIncome: ofMonth(keptFigure(0)),
  groundSituation: ofDay(figure(blankSituation)),
  clubUnreadCount: figure(0),
  /** What the assistant robot earned this month. */
  KOCurrentMonthIncome: ofMonth(figure(0)),
  AIStadiumCurrentIncome: ofMonth(figure(zeros('bill_earning members_payment'))),
  latestSysMessage: figure<Announcement>({}),
  announcements: figure<Announcement[]>([]),
};

/** What the Home tab shows of the current venue. */
export class HomeStore extends withList(0, figureStore(figures)) {
  /** How many venues the signed-in person has. */
  @observable accessor stadiumCount = 0;
  /** The ground situation card, while there is one. */
  situationRef: { refresh(): unknown } | undefined;

  /** A load for a former person or venue holds up no other. */
  get #loadName() {
    const { user, venue } = currentScope();
    return `getHomeData.${user}.${venue}`;
  }

  /**
   * Loads the page. Never fails. A load that is under way doesn't know of what has just changed: the day's figures
   * are asked for once more.
   */
  async getHomeData() {
    const { venue } = currentScope();
    if (this.loading(this.#loadName)) await this.fetchStatistics();
    else await this.baseFetch(this.#loadName, () => this.#load(venue), [], false).catch(() => {});
    return { code: 200, data: [], message: '' };
  }

  async #load(venue: number) {
    this.fetchLatestSysMessage();
    this.fetchHomeAnnouncement(venue);
    this.fetchStatisticsAI();
    await inScope(this.fetchStatistics());
    this.fetchGroundSituation(this.rootStore.dateStadium?.date?.date);
    this.fetchClubUnreadCount();
  }

  fetchClubUnreadCount() {
    const request = homeNoticeService.getStadiumClubMessageUnreads(currentScope().venue);
    return this.fill(request, (data) => ({ clubUnreadCount: leadingNumber(data?.count) }));
  }

  fetchStatistics(): Promise<boolean> {
    return this.fetchFigures('main', '-ai', (data) => ({
      ...this.blocksOf(data, 'todayIncome', 'todayPlayBill'),
      unspeakCount: data.player_bill ? Number(data.player_bill.total) || 0 : undefined,
    }));
  }

  fetchStatisticsAI(): Promise<boolean> {
    return this.fetchFigures('main', 'ai', (data) => ({
      currentMonthAIIncome: Number(data?.month_ai_earning?.total) || 0,
    }));
  }

  /** The totals are always today's; another day only brings the hours of that day. */
  fetchGroundSituation(day = today()): Promise<typeof this.groundSituation> {
    const load = async () => {
      const { data } = await inScope(getStadiumGroundDailySituation(currentScope().venue, day));
      const { blank } = figures.groundSituation;
      if (day === today()) this.groundSituation = data ?? { ...blank };
      else this.groundSituation.graph = data?.graph ?? blank.graph;
      this.refeshSituation();
      return this.groundSituation;
    };
    return handled(load());
  }

  refeshSituation() {
    this.situationRef?.refresh();
  }

  fetchHomeAnnouncement(venueId = currentScope().venue) {
    return this.fill(homeNoticeService.getHomeAnnouncement(venueId), (data) => ({
      announcements: data ?? [],
    }));
  }

  fetchLatestSysMessage() {
    const { venue } = currentScope();
    const request = homeNoticeService.getLatestSysMessageNotification({ stadium_id: venue });
    return this.fill(request, (data) => ({ latestSysMessage: data?.content ? data : { content: '' } }));
  }

  /** What the venue earned this month by the assistant robot and as an AI venue. */
  fetchAICurrentMonthIncome() {
    const robot = this.fetchFigure('KOCurrentMonthIncome', earningService.getKOCurrentMonthIncome);
    this.AIStadiumCurrentIncome = figures.AIStadiumCurrentIncome.blank;
    const venue = this.fill(earningService.getAIStadiumCurrentMonthIncome(currentScope().venue), (data) => ({
      AIStadiumCurrentIncome: {
        bill_earning: Number(data?.bill_earning) || 0,
        members_payment: Number(data?.members_payment) || 0,
      },
    }));
    return handled(Promise.all([robot, venue]));
  }

  /** Answers whether it came. The person's venues are known before one of them becomes current. */
  async fetchStatisticsStadiumCount(): Promise<boolean> {
    try {
      const { data } = await forUser(getSummaryCount());
      this.stadiumCount = Number(data?.stadium_count) || 0;
      return true;
    } catch {
      return false;
    }
  }

  resetUser() {
    this.stadiumCount = 0;
  }
}
