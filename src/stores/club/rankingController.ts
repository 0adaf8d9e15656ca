import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';
import { clubService } from './clubService';
import type { PrizeItem } from './types';

/** In the order of the ranking's tabs. `tip` counts how often its hint was closed. */
export const rankingPeriods = [
  { type: 'month', label: '月度', tip: 'monthPrizeTipShowCount' },
  { type: 'quarter', label: '季度', tip: 'quarterPrizeTipShowCount' },
  { type: 'year', label: '年度', tip: 'yearPrizeTipShowCount' },
] as const;

/** The ranking of a club's challenges, and what the first of them win. */
export class RankingController extends Base {
  /** The tab of the ranking. The prizes are those of its period. */
  @observable accessor prizeSettingType = 0;

  get period() {
    return rankingPeriods[this.prizeSettingType]!;
  }

  /** Of the page with the prizes of that period. */
  get prizeTitle() {
    return `设置${this.period.label}排行奖品`;
  }

  choosePeriod(index: number) {
    this.prizeSettingType = index;
  }

  /** By place. They can't be changed any more. */
  postPrizeSettings(prizes: PrizeItem[], reload: () => unknown) {
    const { type } = this.period;
    return this.sendChange('postPrizeSettings', {
      send: () => clubService.postPrizeSettings(type, prizes),
      message: '正在处理中',
      done: '设置成功~',
      reload,
    });
  }

  resetVenue() {
    this.prizeSettingType = 0;
  }
}
