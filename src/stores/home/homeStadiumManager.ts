import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { figureStore, keptFigure, ofDay, ofMonth } from './FigureStore';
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
    keptFigure({ has_new: false, ...zeros('month_count month_cancel today_count today_cancel') }, 'bill'),
  ),
  finance: ofMonth(keptFigure(zeros('total'), 'finance')),
  stadium: ofDay(keptFigure(zeros('today_access summary_access announce_no_update_days'), 'stadium')),
  aiAnalysis: ofMonth(keptFigure({ title: '运营指数', value: '0%' }, 'ai_analysis')),
  stadiumTrain: keptFigure(zeros('total trainee publish'), 'stadium_train'),
  stadiumMember: keptFigure(zeros('total'), 'stadium_member'),
  stadiumBlock: keptFigure(zeros('total'), 'stadium_block'),
  /** The restringing service; it is open while `status` is 1. */
  stadiumSale: ofDay(keptFigure({ status: 1, ...zeros('month_count today_count') }, 'stadium_sale')),
  stadiumVip: ofMonth(keptFigure(zeros('money month_new total'), 'stadium_vip')),
  stadiumUser: ofMonth(keptFigure(zeros('month_new total'), 'stadium_user')),
  managementTessaro: ofDay(keptFigure(zeros('month_count total_count'), 'management_tessaro')),
  stadiumClub: keptFigure(zeros('money total total_members'), 'stadium_club'),
};

const { aiAnalysis: _, ...withoutAI } = figures;
const namesWithoutAI = Object.keys(withoutAI) as (keyof typeof withoutAI)[];

/** What the management tab shows of the current venue. */
export class HomeStadiumManagerStore extends withList(2, figureStore(figures)) {
  /** Explains the month's settlement. */
  @observable accessor tobeSettleTipVisible = false;
  @observable accessor settleSuccessVisible = false;
  @observable accessor waitSettlement = 0;

  /** Answers once the page may stop waiting; the figures fill in as they come. */
  async getStadiumManagerData() {
    this.fetchStatisticsAiAnalysis();
    this.fetchStatistics();
    await delay(150);
    return { data: [] };
  }

  /** This reply may lack the AI analysis, which a request of its own brings: what is there stays. */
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

  /** The manager has looked at the orders. */
  clearNewBills() {
    this.groundBill.has_new = false;
    this.keep('groundBill');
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
