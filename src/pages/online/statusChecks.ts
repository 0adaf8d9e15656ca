import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { blockService } from '@/stores/booking/blockService';
import { receiveAccountService } from '@/stores/finance/receiveAccountService';
import { BOOKING_WHOLE_STATUS, FINANCE_STATUS } from '@/stores/online/checklist';

const noBlocks = {
  title: '确定没有包场客户吗？',
  contentText: '上线后也可以随时在包场管理中添加',
  cancelText: '返回',
};

/**
 * Functions that find out the status of a step on the checklist for going online, keyed by the step's code.
 * They resolve to 1 if the step is set up, 2 if there is nothing to set up, and 0 if it isn't done.
 *
 * Only needed for steps whose screens don't report the status to the servers. Called when the manager returns
 * from the step's screen.
 */
export const statusChecks: Readonly<Record<string, (() => Promise<number>) | undefined>> = {
  async [BOOKING_WHOLE_STATUS]() {
    const { data } = await ifSameVenue(blockService.getBlocks({ stadium_id: currentScope().venue }));
    if (data.data.length) return 1;
    // If the manager has left the checklist, don't ask until the next time they come back from this step.
    return rootStore.nav.isTopRouter('StadiumProgress') && (await confirm(noBlocks)) ? 2 : 0;
  },
  async [FINANCE_STATUS]() {
    const { data } = await ifSameVenue(receiveAccountService.getAuthorizeList(currentScope().venue));
    return data?.some((account) => Number(account.data?.id) > 0) ? 1 : 0;
  },
};
