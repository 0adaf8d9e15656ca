import { timeText } from 'kovan-stadium/time';
import { ifSameVenue } from 'kovan-state/scope';
import { dayjs, now } from 'kovan-util/clock';
import { markHandled } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { aiFigures } from './aiFigures';
import { aiServiceEarningService, earningService } from './earningService';
import { figureStore } from './FigureStore';
import { getAIEquipmentControl, getAIHours } from './statisticsService';

/**
 * Storage keys for when the manager last viewed the publicity material and the posters. Anything published
 * later is marked as new.
 */
const seenTimeKeys = { has_new_material: 'hasNewMaterialTime', has_new_poster: 'hasNewPosterTime' } as const;
type PublicityMark = keyof typeof seenTimeKeys;
const marks = Object.keys(seenTimeKeys) as PublicityMark[];

/** Loads the statistics of the AI pages. */
export class AILoading extends figureStore(aiFigures) {
  /**
   * Starts loading the statistics of the AI tab and resolves shortly afterwards, without waiting for them.
   * The tab shows each one as it arrives.
   */
  async getAIStadiumData() {
    this.fetchAIEquipmentControlData();
    this.fetchStadiumAddBusinessTimeData();
    this.fetchStatisticsTessaro();
    this.fetchStatisticsSettlement();
    this.fetchStatisticsEarning();
    this.fetchStatistics();
    await delay(150);
    return { data: [] };
  }
  /**
   * Loads the stock of the equipment cabinet, and the income from the cabinet and the court robot. Rejects if
   * the stock or the robot's income can't be loaded; whatever did arrive is still shown.
   */
  async getNewServiceData() {
    this.fetchNewServiceCurrentMonthIncome();
    this.fetchNewServiceAIEquipmentBoxTodayIncome();
    await Promise.all([this.fetchNewServiceEquipmentStock(), this.fetchNewServiceZUVEKRobotTodayIncome()]);
    return { data: [] };
  }

  fetchStatisticsTessaro(): Promise<boolean> {
    return this.fetchFigures('business', 'tessaro', (data) => {
      const { type, list, ...more } = data.robot_tessaro ?? { summary: '已累计销售0单 0元' };
      return { robotTessaro: { ...more, type: type || 1, list: list ?? [] } };
    });
  }
  fetchStatisticsSettlement(): Promise<boolean> {
    return this.fetchFigures('business', 'settlement', (data) => this.blocksOf(data, 'settlement'));
  }
  fetchStatisticsEarning(): Promise<boolean> {
    return this.fetchFigures('business', 'earning', (data) =>
      this.blocksOf(data ?? {}, 'aiStadiumCurrentMonthAddIncome'),
    );
  }
  fetchStatistics(): Promise<boolean> {
    return this.fetchFigures('business', 'business,user,vip,club,stadium_publicity', (data) => {
      const { times, ...hours } = data.today_business_time;
      markHandled(this.setStadiumPublicity(data.stadium_publicity));
      return {
        ...this.blocksOf(data, 'stadiumVip', 'stadiumUser', 'stadiumClub'),
        todayBusinessTime: { ...hours, times: times ?? [] },
      };
    });
  }

  fetchAIEquipmentControlData(): Promise<boolean> {
    return this.trackLoad('equipment', this.fetchFigure('ai_equipment_control', getAIEquipmentControl));
  }
  fetchStadiumAddBusinessTimeData(): Promise<boolean> {
    return this.trackLoad('hours', this.fetchFigure('add_business_time', getAIHours));
  }

  fetchKoRobotCurrentMonthIncome() {
    return this.fetchFigure('koRobotCurrentMonthIncome', earningService.getBillCurrentMonthAddIncome);
  }
  fetchNewServiceEquipmentStock() {
    return this.fetchFigure('equipmentsStock', aiServiceEarningService.getAIEquipmentBoxStock);
  }
  fetchNewServiceCurrentMonthIncome() {
    const { getAIServiceCurrentMonthIncome } = aiServiceEarningService;
    return this.fetchFigure('newServiceCurrentMonthIncome', getAIServiceCurrentMonthIncome);
  }
  fetchNewServiceZUVEKRobotTodayIncome() {
    const { getAIZUVEKRobotTodayIncome } = aiServiceEarningService;
    return this.fetchFigure('newServiceZUVEKRobotTodayIncome', getAIZUVEKRobotTodayIncome);
  }
  fetchNewServiceAIEquipmentBoxTodayIncome() {
    const { getAIEquipmentBoxTodayIncome } = aiServiceEarningService;
    return this.fetchFigure('newServiceAIEquipmentBoxTodayIncome', getAIEquipmentBoxTodayIncome);
  }

  /**
   * Marks the publicity material and the posters as new if they were published after the manager last viewed
   * them. `published` contains the publication times of the latest ones.
   */
  async setStadiumPublicity(published: { [mark in PublicityMark]?: string } = {}) {
    const { stadium } = this.rootStore;
    for (const mark of marks) {
      const time = published[mark];
      if (!time) continue;
      const seenTime = await ifSameVenue(stadium.getCacheWithStadiumId(seenTimeKeys[mark], ''));
      this.stadiumPublicity[mark] = !seenTime || dayjs(seenTime).isBefore(time, 'minute');
    }
    this.cacheFigure('stadiumPublicity');
  }

  setNewMaterialRead() {
    this.#setRead('has_new_material');
  }
  setNewPosterRead() {
    this.#setRead('has_new_poster');
  }
  #setRead(mark: PublicityMark) {
    const { stadium } = this.rootStore;
    if (stadium.is_demo_stadium) return;
    this.stadiumPublicity[mark] = false;
    this.cacheFigure('stadiumPublicity');
    stadium.setCacheWithStadiumId(seenTimeKeys[mark], timeText(now()));
  }
}
