import type { ActionLog } from 'kovan-util/actionLog';
import type { Entry } from '@/components/entry';

export interface LoggedParams {
  /** Missing if the screen was opened by a link. */
  actionLog?: ActionLog;
}

/** Returns the entry that opens the introduction to the management system, which also shows the price. */
export const introductionEntry = (actionLog?: ActionLog): Entry => ({
  act: () => actionLog?.(['查看“使用说明”']),
  to: 'WechatStadiumManageIntro',
});
