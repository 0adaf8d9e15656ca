import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { device } from 'kovan-platform/device';
import { permissions } from 'kovan-platform/permissions';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { loadScreen, type RouteWithoutParams } from 'kovan-state/routes';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { openEntry } from '@/components/entry';
import { ClubRow } from './ClubRow';
import { GroundSituation } from './GroundSituation';
import { HomeAI, StadiumManager } from './laterTabs';
import { MonthIncome } from './MonthIncome';
import { TodatIncomeBill } from './TodatIncomeBill';
import { TodayPlayCard } from './TodayPlayCard';
import { type HomeCheck, useHomeEvents } from './useHomeEvents';
import { useHomeSlot } from './useHomeSlot';

const styles = createStyle({ cards: { paddingTop: 20, paddingBottom: 32, gap: 16 } });

/** Preloads the remaining stores, the two screens that managers open most often, and the other tabs. */
function preloadScreens() {
  ignoreFailure(rootStore.boot.loadStores('all'));
  loadScreen('HandBooking');
  loadScreen('StadiumGroundLeaveSituation');
  ignoreFailure(HomeAI.load());
  ignoreFailure(StadiumManager.load());
}

export interface HomeParams {
  /** A screen to open on top of the home screen. */
  to?: RouteWithoutParams;
  without?: HomeCheck;
  /** Passed by a dialog that leads here, but has no effect: the home screen never calls it. */
  callback?: () => unknown;
}

/** The first home tab: today's income and games at the current venue. */
export const HomePage = observer((props: ScreenProps<HomeParams>) => {
  const { home, homeTab, config, stadium } = rootStore;
  const refresh = useHomeSlot(0, home.getHomeData);
  const to = getParam(props, 'to');
  const isLimited = stadium.hasLimitAI(true);
  const failure = isLimited ? home.failureOf('-ai') : home.failureOf();
  useHomeEvents(getParam(props, 'without'));

  useEffect(() => {
    log({ path: ['管理功能', '进入首页'] });
    // Shows a dialog that was queued before the home screen was mounted.
    config.showNextDialog();
    const coverTimer = setTimeout(homeTab.disableHomeLoading);
    const preloadTimer = setTimeout(preloadScreens, 300);
    // On iOS, storage access is only requested when there is something to save.
    const permissionTimer = setTimeout(
      () => device.os !== 'ios' && ignoreFailure(permissions.request('storage')),
      1000,
    );
    if (to) openEntry({ to });
    return () => {
      clearTimeout(coverTimer);
      clearTimeout(preloadTimer);
      clearTimeout(permissionTimer);
    };
  }, [to]);

  return (
    <SafeView exit={!stadium.is_demo_stadium} back onBackPress={() => true}>
      <FailureBar text={failure?.message} onRetry={() => home.refresh()} />
      <RefreshView getRef={home.setRef} api={refresh} loadMore={false} flex contentStyle={styles.cards}>
        <TodatIncomeBill />
        {!isLimited && <MonthIncome />}
        <TodayPlayCard />
        {!isLimited && <ClubRow />}
        <GroundSituation key={stadium.info.id} />
      </RefreshView>
    </SafeView>
  );
});
