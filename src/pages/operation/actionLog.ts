import type { Entry } from '@/components/entry';

/** Tells the servers what the manager did, behind the path of the screen that has handed it on. */
export type ActionLog = (path: string[], more?: object) => unknown;

export interface LoggedParams {
  /** A link gives none. */
  actionLog: ActionLog;
}

/** What the system is and what it costs. */
export const introduction = (actionLog?: ActionLog): Entry => ({
  act: () => actionLog?.(['查看“使用说明”']),
  to: 'WechatStadiumManageIntro',
});
