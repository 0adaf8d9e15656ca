import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { device } from 'kovan-platform/device';
import { permissions } from 'kovan-platform/permissions';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { loadScreen, type PlainRoute } from 'kovan-state/routes';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { enter } from '@/components/entry';
import { ClubRow } from './ClubRow';
import { GroundSituation } from './GroundSituation';
import { HomeAI, StadiumManager } from './laterTabs';
import { MonthIncome } from './MonthIncome';
import { TodatIncomeBill } from './TodatIncomeBill';
import { TodayPlayCard } from './TodayPlayCard';
import { type HomeCheck, useHomeEvents } from './useHomeEvents';
import { useHomeSlot } from './useHomeSlot';

const styles = createStyle({ cards: { paddingTop: 20, paddingBottom: 32, gap: 16 } });

/** The other stores, the two screens that managers open most and the other tabs are there before the tap. */
function loadNext() {
  quietly(rootStore.boot.loadStores('all'));
  loadScreen('HandBooking');
  loadScreen('StadiumGroundLeaveSituation');
  quietly(HomeAI.load());
  quietly(StadiumManager.load());
}

export interface HomeParams {
  /** Opens above the home. */
  to?: PlainRoute;
  without?: HomeCheck;
  /** Of the dialog that leads here. The home leaves it to callers. */
  callback?: () => unknown;
}

/** Today at the current venue: what came in, what is played. */
export const HomePage = observer((props: ScreenProps<HomeParams>) => {
  const { home, homeTab, config, stadium } = rootStore;
  const refresh = useHomeSlot(0, home.getHomeData);
  const to = getParam(props, 'to');
  const isLimited = stadium.hasLimitAI(true);
  const failure = isLimited ? home.failureOf('-ai') : home.failureOf();
  useHomeEvents(getParam(props, 'without'));

  useEffect(() => {
    log({ path: ['管理功能', '进入首页'] });
    // One may have come before there was a home to show it.
    config.showNextDialog();
    const shown = setTimeout(homeTab.disableHomeLoading);
    const next = setTimeout(loadNext, 300);
    // An iPhone asks once there is something to save.
    const asked = setTimeout(() => device.os !== 'ios' && quietly(permissions.request('storage')), 1000);
    if (to) enter({ to });
    return () => {
      clearTimeout(shown);
      clearTimeout(next);
      clearTimeout(asked);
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
