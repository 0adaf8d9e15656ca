import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';
import { clubService } from './clubService';
import type { PrizeItem } from './types';

/**
 * Periods of the ranking, in the order of its tabs. `tip` is the storage key for how often the period's hint
 * was closed.
 */
export const rankingPeriods = [
  { type: 'month', label: '月度', tip: 'monthPrizeTipShowCount' },
  { type: 'quarter', label: '季度', tip: 'quarterPrizeTipShowCount' },
  { type: 'year', label: '年度', tip: 'yearPrizeTipShowCount' },
] as const;

/** The ranking of a club's challenges, and the prizes for its top places. */
export class RankingController extends Base {
  /** Index of the selected period in `rankingPeriods`. Applies to the ranking and to its prizes. */
  @observable accessor prizeSettingType = 0;

  get period() {
    return rankingPeriods[this.prizeSettingType]!;
  }

  get prizeTitle() {
    return `设置${this.period.label}排行奖品`;
  }

  choosePeriod(index: number) {
    this.prizeSettingType = index;
  }

  /** Saves the prizes, ordered by place. They can't be changed afterwards. */
  postPrizeSettings(prizes: PrizeItem[], reload: () => unknown) {
    const { type } = this.period;
    return this.sendChange('postPrizeSettings', {
      send: () => clubService.postPrizeSettings(type, prizes),
      message: '正在处理中',
      successText: '设置成功~',
      reload,
    });
  }

  resetVenue() {
    this.prizeSettingType = 0;
  }
}
