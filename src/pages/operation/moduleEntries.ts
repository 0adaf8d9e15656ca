import type { ActionLog } from 'kovan-util/actionLog';
import type { Entry } from '@/components/entry';
import { entries as ai } from '@/pages/home/ai/entries';
import { beforeOrders, entries as manage, pathOf } from '@/pages/home/manage/entries';

function openOrders(actionLog?: ActionLog) {
  actionLog?.(['查看订单']);
  beforeOrders();
}

/** Returns the entries that the tiles of the management system open. */
export const moduleEntries = (actionLog?: ActionLog) =>
  ({
    orders: {
      act: () => openOrders(actionLog),
      to: 'BillPure',
      params: { from_source: 'bill', targetRoute: 'BillPure' },
    },
    blocks: manage.blocks,
    training: manage.training,
    restringing: { path: pathOf('进入绑线管理'), to: 'WechatStadiumBindRecordManagePage' },
    members: { ...ai.members, path: pathOf('进入会员管理') },
    players: { ...ai.players, path: pathOf('进入球友管理') },
    clubs: { path: pathOf('进入俱乐部管理'), needsAI: true, to: 'StadiumClubsPage' },
    ranking: { ...manage.ranking, path: pathOf('进入场馆城市排名') },
    staff: manage.staff,
  }) satisfies Record<string, Entry>;
