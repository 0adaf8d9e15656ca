import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { blockService } from '@/stores/booking/blockService';
import { receiveAccountService } from '@/stores/finance/receiveAccountService';
import { BOOKING_WHOLE_STATUS, FINANCE_STATUS } from '@/stores/online/checklist';

const noBlocks = {
  title: '确定没有包场客户吗？',
  contentText: '上线后也可以随时在包场管理中添加',
  cancelText: '返回',
};

/**
 * The status of a step whose screen doesn't tell it to the servers, as it is when the manager comes back from there.
 */
export const findings: Readonly<Record<string, (() => Promise<number>) | undefined>> = {
  async [BOOKING_WHOLE_STATUS]() {
    const { data } = await inScope(blockService.getBlocks({ stadium_id: currentScope().venue }));
    if (data.data.length) return 1;
    // Whoever has left the checklist is asked the next time.
    return rootStore.nav.isTopRouter('StadiumProgress') && (await confirm(noBlocks)) ? 2 : 0;
  },
  async [FINANCE_STATUS]() {
    const { data } = await inScope(receiveAccountService.getAuthorizeList(currentScope().venue));
    return data?.some((account) => Number(account.data?.id) > 0) ? 1 : 0;
  },
};
