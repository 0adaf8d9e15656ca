import type { ActionLog } from 'kovan-util/actionLog';
import type { Entry } from '@/components/entry';

export interface LoggedParams {
  /** Missing if the screen was opened by a link. */
  actionLog?: ActionLog;
}

/** Returns an entry that opens the screen with the management system's features and price. */
export const introductionEntry = (actionLog?: ActionLog): Entry => ({
  act: () => actionLog?.(['查看“使用说明”']),
  to: 'WechatStadiumManageIntro',
});
