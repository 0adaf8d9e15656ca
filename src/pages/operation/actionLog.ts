import type { ActionLog } from 'kovan-util/actionLog';
import type { Entry } from '@/components/entry';

export interface LoggedParams {
  /** A link gives none. */
  actionLog?: ActionLog;
}

/** What the system is and what it costs. */
export const introduction = (actionLog?: ActionLog): Entry => ({
  act: () => actionLog?.(['查看“使用说明”']),
  to: 'WechatStadiumManageIntro',
});
