import { isApproved } from 'kovan-stadium/venue/complete';
import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { when } from 'mobx';
import { useEffect, useRef } from 'react';
import { type Entry, enter } from '@/components/entry';
import { atHome } from '@/stores/home/atHome';
import { homeNoticeService } from '@/stores/home/homeNoticeService';
import { tabs } from './tabs';

/** Which notices of the platform belong to a tab, and where they lead. */
const notices: Record<number, Entry & { key: string }> = {
  0: { key: 'StadiumDevopsOrder', to: 'StadiumDevopsOrder' },
  1: { key: 'settle', to: 'AccountTobeSettledNew', params: { title: '分账明细' } },
};

/** Tells what the manager has to see to on that tab. Without an answer there is nothing to tell. */
async function tellNotice(tab: number) {
  const own = notices[tab];
  if (!own) return;
  const request = homeNoticeService.getHomeSystemCheck(currentScope().venue);
  const answer = await inScope(request).catch(() => undefined);
  const found = answer?.data?.find(({ key }) => key === own.key);
  if (!found) return;
  const { title, content, text } = found;
  atHome(async () => {
    if (await notice({ title, contentText: content, alertText: text || '知道了' })) enter(own);
  });
}

/** What the platform waits for: that the manager reads of his approval, or answers whether he gives up the upgrade. */
async function checkVenue() {
  const { stadium, boot, nav } = rootStore;
  // Whoever has gone on meanwhile hears of it at the next return.
  await inScope(when(() => boot.stage === 'all' && nav.isTopRouter('HomeTab')));
  quietly(rootStore.applyProgress.fetchList());
  if (isApproved(stadium.info)) rootStore.applyCheck.checkSuccessWithCache(stadium.info);
}

/** What the home looks after when it opens and whenever another tab shows. */
export function useTabChecks(index: number) {
  const shown = useRef(index);

  useEffect(() => {
    rootStore.homeTab.homeIsLoad = true;
    const check = () => quietly(checkVenue());
    check();
    return eventBus.on('homeHeaderCheckAppStatus', check);
  }, []);

  useEffect(() => {
    const { name, label } = tabs[index]!;
    rootStore.homeTab.setHomeTab(name);
    rootStore.homeRefresh.showTab(index);
    if (shown.current !== index) log({ path: ['管理功能', label] });
    shown.current = index;
    tellNotice(index);
  }, [index]);
}
