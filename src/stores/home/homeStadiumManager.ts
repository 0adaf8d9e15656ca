import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { cachedFigure, figureStore, ofDay, ofMonth } from './FigureStore';
import { withList } from './withList';
import { zeros } from './zeros';

declare module 'kovan-state/rootStore' {
  interface Stores {
    homeStadiumManager: HomeStadiumManagerStore;
  }
}

/** Amounts are in fen. */
const figures = {
  groundBill: ofDay(
    cachedFigure({ has_new: false, ...zeros('month_count month_cancel today_count today_cancel') }, 'bill'),
  ),
  finance: ofMonth(cachedFigure(zeros('total'), 'finance')),
  stadium: ofDay(cachedFigure(zeros('today_access summary_access announce_no_update_days'), 'stadium')),
  aiAnalysis: ofMonth(cachedFigure({ title: '运营指数', value: '0%' }, 'ai_analysis')),
  stadiumTrain: cachedFigure(zeros('total trainee publish'), 'stadium_train'),
  stadiumMember: cachedFigure(zeros('total'), 'stadium_member'),
  stadiumBlock: cachedFigure(zeros('total'), 'stadium_block'),
  /** The restringing service. It is open if `status` is 1. */
  stadiumSale: ofDay(cachedFigure({ status: 1, ...zeros('month_count today_count') }, 'stadium_sale')),
  stadiumVip: ofMonth(cachedFigure(zeros('money month_new total'), 'stadium_vip')),
  stadiumUser: ofMonth(cachedFigure(zeros('month_new total'), 'stadium_user')),
  managementTessaro: ofDay(cachedFigure(zeros('month_count total_count'), 'management_tessaro')),
  stadiumClub: cachedFigure(zeros('money total total_members'), 'stadium_club'),
};

const { aiAnalysis: _, ...withoutAI } = figures;
const namesWithoutAI = Object.keys(withoutAI) as (keyof typeof withoutAI)[];

/** Data of the management tab for the current venue. */
export class HomeStadiumManagerStore extends withList(2, figureStore(figures)) {
  /** Whether the dialog that explains the amounts on the settlement card is open. */
  @observable accessor tobeSettleTipVisible = false;
  @observable accessor settleSuccessVisible = false;
  @observable accessor waitSettlement = 0;

  /**
   * Starts loading all statistics and resolves shortly afterwards, without waiting for them. The page shows
   * each one as it arrives.
   */
  async getStadiumManagerData() {
    this.fetchStatisticsAiAnalysis();
    this.fetchStatistics();
    await delay(150);
    return { data: [] };
  }

  /**
   * Loads all statistics except the AI analysis, which has a request of its own. If the response contains an
   * analysis anyway, it is used.
   */
  fetchStatistics(): Promise<boolean> {
    return this.fetchFigures('management', '-ai', (data) => ({
      ...this.blocksOf(data, ...namesWithoutAI),
      ...(data.ai_analysis && { aiAnalysis: data.ai_analysis }),
    }));
  }
  fetchStatisticsAiAnalysis(): Promise<boolean> {
    return this.fetchFigures('management', 'ai', (data) => this.blocksOf(data ?? {}, 'aiAnalysis'));
  }
  fetchStatisticsBillAnalysis(): Promise<boolean> {
    return this.fetchFigures('management', 'bill', (data) => this.blocksOf(data, 'groundBill'));
  }
  fetchStatisticsStadium(): Promise<boolean> {
    return this.fetchFigures('management', 'stadium', (data) => this.blocksOf(data, 'stadium'));
  }

  /** Marks new orders as seen by the manager. */
  clearNewBills() {
    this.groundBill.has_new = false;
    this.cacheFigure('groundBill');
  }

  openTobeSettleTip() {
    this.tobeSettleTipVisible = true;
  }
  hideTobeSettleTip() {
    this.tobeSettleTipVisible = false;
  }
  openSettleSuccessVisible() {
    this.settleSuccessVisible = true;
  }
  hideSettleSuccessVisible() {
    this.settleSuccessVisible = false;
  }

  override resetVenue() {
    super.resetVenue();
    this.hideTobeSettleTip();
    this.hideSettleSuccessVisible();
  }
}
