import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { permissions } from 'kovan-platform/permissions';
import type { Navigator } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { enter } from '@/components/entry';
import { ClubRow } from './ClubRow';
import { GroundSituation } from './GroundSituation';
import { MonthIncome } from './MonthIncome';
import { loadNext } from './next';
import { TodatIncomeBill } from './TodatIncomeBill';
import { TodayPlayCard } from './TodayPlayCard';
import { useHomeEvents } from './useHomeEvents';
import { useHomeSlot } from './useHomeSlot';

const styles = createStyle({ cards: { paddingTop: 20, paddingBottom: 32, gap: 16 } });

interface Props {
  navigation: Navigator;
  route: { params?: object };
}

/** Today at the current venue: what came in, what is played. */
export const HomePage = observer((props: Props) => {
  const { home, homeTab, config, stadium } = rootStore;
  const refresh = useHomeSlot(0, home.getHomeData);
  const to = getParam<string>(props, 'to');
  const isLimited = stadium.hasLimitAI(true);
  useHomeEvents();

  useEffect(() => {
    log({ path: ['管理功能', '进入首页'] });
    config.homeDialogs = [];
    const shown = setTimeout(homeTab.disableHomeLoading);
    const next = setTimeout(loadNext, 1000);
    const asked = setTimeout(() => permissions.request('storage').catch(() => {}), 1000);
    if (to) enter({ to });
    return () => {
      clearTimeout(shown);
      clearTimeout(next);
      clearTimeout(asked);
    };
  }, [to]);

  return (
    <SafeView exit={!stadium.is_demo_stadium} back onBackPress={() => true}>
      <RefreshView api={refresh} loadMore={false} flex contentStyle={styles.cards}>
        <TodatIncomeBill />
        {!isLimited && <MonthIncome />}
        <TodayPlayCard />
        {!isLimited && <ClubRow />}
        <GroundSituation key={stadium.info.id} />
      </RefreshView>
    </SafeView>
  );
});
