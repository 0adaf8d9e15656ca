import { observable } from 'mobx';
import { ClubController } from './ClubController';
import { clubService } from './clubService';
import type { PrizeItem } from './types';

/** In the order of the ranking's tabs. `tip` counts how often its hint was closed. */
export const rankingPeriods = [
  { type: 'month', label: '月度', tip: 'monthPrizeTipShowCount' },
  { type: 'quarter', label: '季度', tip: 'quarterPrizeTipShowCount' },
  { type: 'year', label: '年度', tip: 'yearPrizeTipShowCount' },
] as const;

/** The ranking of a club's challenges, and what the first of them win. */
export class RankingController extends ClubController {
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
  postPrizeSettings(prizes: PrizeItem[]) {
    const post = () => clubService.postPrizeSettings(this.period.type, prizes);
    return this.send('postPrizeSettings', post, () => this.toast('设置成功~'));
  }

  resetVenue() {
    this.prizeSettingType = 0;
  }
}
