import { isApproved } from 'kovan-stadium/venue/complete';
import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { when } from 'mobx';
import { useEffect, useRef } from 'react';
import { type Entry, openEntry } from '@/components/entry';
import { homeNoticeService } from '@/stores/home/homeNoticeService';
import { showAtHome } from '@/stores/home/showAtHome';
import { tabs } from './tabs';

/**
 * The notices that the servers may have for a home tab, by the tab's index, and the screens that they open.
 */
const notices: Record<number, Entry & { key: string }> = {
  0: { key: 'StadiumDevopsOrder', to: 'StadiumDevopsOrder' },
  1: { key: 'settle', to: 'AccountTobeSettledNew', params: { title: '分账明细' } },
};

/** Shows the notice for a tab, if the servers have one. Ignores a failed request. */
async function showNotice(tab: number) {
  const tabEntry = notices[tab];
  if (!tabEntry) return;
  const request = homeNoticeService.getHomeSystemCheck(currentScope().venue);
  const response = await ifSameVenue(request).catch(() => undefined);
  const found = response?.data?.find(({ key }) => key === tabEntry.key);
  if (!found) return;
  const { title, content, text } = found;
  showAtHome(async () => {
    if (await notice({ title, contentText: content, alertText: text || '知道了' })) openEntry(tabEntry);
  });
}

/**
 * Shows the screen about the venue's approval if the manager hasn't seen it yet. If the platform has asked
 * whether to give up the upgrade to an AI venue and has no answer yet, asks again.
 */
async function checkVenue() {
  const { stadium, boot, nav } = rootStore;
  // If the manager has left the home screen meanwhile, waits until they return.
  await ifSameVenue(when(() => boot.stage === 'all' && nav.isTopRouter('HomeTab')));
  ignoreFailure(rootStore.applyProgress.fetchList());
  if (isApproved(stadium.info)) rootStore.applyCheck.checkSuccessWithCache(stadium.info);
}

/** Checks the venue's status when the home screen opens, and looks for a notice whenever a tab is shown. */
export function useTabChecks(index: number) {
  const previousIndex = useRef(index);

  useEffect(() => {
    rootStore.homeTab.homeIsLoad = true;
    const check = () => ignoreFailure(checkVenue());
    check();
    return eventBus.on('homeHeaderCheckAppStatus', check);
  }, []);

  useEffect(() => {
    const { name, label } = tabs[index]!;
    rootStore.homeTab.setHomeTab(name);
    rootStore.homeRefresh.showTab(index);
    if (previousIndex.current !== index) log({ path: ['管理功能', label] });
    previousIndex.current = index;
    showNotice(index);
  }, [index]);
}
