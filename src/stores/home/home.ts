import { currentScope, ifSameUser, ifSameVenue } from 'kovan-state/scope';
import { today } from 'kovan-util/clock';
import { markHandled } from 'kovan-util/failure';
import { leadingNumber } from 'kovan-util/number';
import { observable } from 'mobx';
import { earningService } from './earningService';
import { cachedFigure, figure, figureStore, ofDay, ofMonth } from './FigureStore';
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
    cachedFigure(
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
    cachedFigure(
      {
        ...zeros(
          'total_count total_fee unstart_count unstart_fee playing_count playing_fee end_count end_fee',
        ),
        ...zeros('user_count user_flow_count'),
      },
      'today_play',
    ),
  ),
  /** Number of orders without any chat between players and venue. */
  unspeakCount: ofDay(cachedFigure(0)),
  currentMonthAIIncome: ofMonth(cachedFigure(0)),
  groundSituation: ofDay(figure(blankSituation)),
  clubUnreadCount: figure(0),
  /** Income from the assistant robot this month. */
  KOCurrentMonthIncome: ofMonth(figure(0)),
  AIStadiumCurrentIncome: ofMonth(figure(zeros('bill_earning members_payment'))),
  latestSysMessage: figure<Announcement>({}),
  announcements: figure<Announcement[]>([]),
};

/** Data of the Home tab for the current venue. */
export class HomeStore extends withList(0, figureStore(figures)) {
  /** Number of venues that the signed-in user has. */
  @observable accessor stadiumCount = 0;
  /** The card on the Home tab that shows the number of free courts, while it is mounted. */
  situationRef: { refresh(): unknown } | undefined;

  /**
   * Name of the action that loads the page. It includes the user and the venue, so that a load still running
   * for a previous user or venue doesn't block the new one.
   */
  get #loadName() {
    const { user, venue } = currentScope();
    return `getHomeData.${user}.${venue}`;
  }

  /**
   * Loads the page's data; never rejects. If a load is already in progress, only requests today's statistics
   * again, because that load may miss the latest changes.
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
    await ifSameVenue(this.fetchStatistics());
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

  /**
   * Loads the courts' income and occupancy. The totals are always today's; for another day, only the hourly
   * `graph` is updated.
   */
  fetchGroundSituation(day = today()): Promise<typeof this.groundSituation> {
    const load = async () => {
      const { data } = await ifSameVenue(getStadiumGroundDailySituation(currentScope().venue, day));
      const { blank } = figures.groundSituation;
      if (day === today()) this.groundSituation = data ?? { ...blank };
      else this.groundSituation.graph = data?.graph ?? blank.graph;
      this.refeshSituation();
      return this.groundSituation;
    };
    return markHandled(load());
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

  /** Loads this month's income: what the assistant robot earned, and what the venue earned as an AI venue. */
  fetchAICurrentMonthIncome() {
    const robot = this.fetchFigure('KOCurrentMonthIncome', earningService.getKOCurrentMonthIncome);
    this.AIStadiumCurrentIncome = figures.AIStadiumCurrentIncome.blank;
    const venue = this.fill(earningService.getAIStadiumCurrentMonthIncome(currentScope().venue), (data) => ({
      AIStadiumCurrentIncome: {
        bill_earning: Number(data?.bill_earning) || 0,
        members_payment: Number(data?.members_payment) || 0,
      },
    }));
    return markHandled(Promise.all([robot, venue]));
  }

  /**
   * Loads `stadiumCount`; resolves to false on failure. The response is used even if the current venue
   * changes in the meantime, because the count belongs to the user.
   */
  async fetchStatisticsStadiumCount(): Promise<boolean> {
    try {
      const { data } = await ifSameUser(getSummaryCount());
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
