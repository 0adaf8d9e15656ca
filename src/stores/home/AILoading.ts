import { timeText } from 'kovan-stadium/time';
import { inScope } from 'kovan-state/scope';
import { dayjs, now } from 'kovan-util/clock';
import { handled } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { aiFigures } from './aiFigures';
import { aiServiceEarningService, earningService } from './earningService';
import { figureStore } from './FigureStore';
import { getAIEquipmentControl, getAIHours } from './statisticsService';

/** When the manager last looked, by mark. */
const seenTimes = { has_new_material: 'hasNewMaterialTime', has_new_poster: 'hasNewPosterTime' } as const;
type PublicityMark = keyof typeof seenTimes;
const marks = Object.keys(seenTimes) as PublicityMark[];

/** How the figures of the AI pages are loaded. */
export class AILoading extends figureStore(aiFigures) {
  /** Answers once the page may stop waiting; the figures fill in as they come. */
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
  /** Fails with the first figure on the page that doesn't come; the others show all the same. */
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
      handled(this.setStadiumPublicity(data.stadium_publicity));
      return {
        ...this.blocksOf(data, 'stadiumVip', 'stadiumUser', 'stadiumClub'),
        todayBusinessTime: { ...hours, times: times ?? [] },
      };
    });
  }

  fetchAIEquipmentControlData(): Promise<boolean> {
    return this.watch('equipment', this.fetchFigure('ai_equipment_control', getAIEquipmentControl));
  }
  fetchStadiumAddBusinessTimeData(): Promise<boolean> {
    return this.watch('hours', this.fetchFigure('add_business_time', getAIHours));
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

  /** Marks what was published after the manager looked last; the times are those of the newest ones. */
  async setStadiumPublicity(published: { [mark in PublicityMark]?: string } = {}) {
    const { stadium } = this.rootStore;
    for (const mark of marks) {
      const time = published[mark];
      if (!time) continue;
      const seen = await inScope(stadium.getCacheWithStadiumId(seenTimes[mark], ''));
      this.stadiumPublicity[mark] = !seen || dayjs(seen).isBefore(time, 'minute');
    }
    this.keep('stadiumPublicity');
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
    this.keep('stadiumPublicity');
    stadium.setCacheWithStadiumId(seenTimes[mark], timeText(now()));
  }
}
