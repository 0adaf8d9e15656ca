import { useIsFocused } from '@react-navigation/native';
import { OutlineButton } from 'kovan-component/ActionButton';
import { Column, Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Status } from 'kovan-component/Status';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { today } from 'kovan-util/clock';
import { allOf } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { Figure, numbersOf } from '@/components/Amount';
import { BackWrap } from '@/components/screen/header';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { orderEvent } from '@/stores/orders/changes';
import { settlementService } from '@/stores/orders/settlementService';
import { AccountCard, MarketingCard, OrdersCard, VenueCard } from './cards';
import { openListingNote } from './entries';

const styles = createStyle({
  page: { paddingBottom: 32, gap: 16 },
  head: { paddingHorizontal: 32, paddingBottom: 8, gap: 16 },
  name: { gap: 16 },
  shrink: { flexShrink: 1 },
  visits: { marginHorizontal: 16, paddingVertical: 24 },
});

/**
 * Reloads the page's data, unless another screen is on top: reloading would discard what is being typed
 * there.
 */
async function load(isShown: () => boolean) {
  const { ai, applyController: apply, homeStadiumManager: figures, stadium } = rootStore;
  const { id } = stadium.info;
  if (!isShown() || !id) return { data: true };
  figures.fetchStatisticsStadium();
  await figures.fetchStatisticsBillAnalysis();
  // Stop if the manager has opened another screen meanwhile. Also stop if they have gone back to the home
  // screen: another venue is current there, and loading this one would replace it.
  if (!isShown() || id !== stadium.info.id) return { data: true };
  ai.fetchStatisticsSettlement();
  apply.freeModels();
  await allOf([
    apply.getStadiumInfo({ stadium_id: id }),
    stadium.fetchStadiumPureInfo(id),
    stadium.fetchList(false),
  ]);
  return { data: true };
}

/**
 * Loads the amount that the venue can transfer out. It comes from the statement that isn't settled yet,
 * because the total of the current month may include money that was already transferred.
 */
async function loadBalance(isShown: boolean) {
  const { permission, stadium } = rootStore;
  const id = Number(stadium.info.id);
  if (!isShown || !id) return { data: undefined };
  await permission.whenLoaded();
  if (!permission.isAllowed('stadium-settlement')) return { data: null };
  const { data } = await settlementService.getSettlementInfoDetail(id);
  return { data: Number(data?.settle_money) || Number(data?.pure_earning) || 0 };
}

const Visits = observer(() => {
  const count = numbersOf<'today_access' | 'summary_access'>(
    rootStore.homeStadiumManager.getFigure('stadium'),
  );
  return (
    <Row color="surfaceDark" borderRadius={16} style={styles.visits}>
      {(
        [
          ['今日球友访问', 'today_access'],
          ['累次球友访问', 'summary_access'],
        ] as const
      ).map(([label, name]) => (
        <Column key={name} flex center>
          <Figure value={count(name)} size={64} unit="人次" />
          <Text size={28} lineHeight={40} color="text2Dark">
            {label}
          </Text>
        </Column>
      ))}
    </Row>
  );
});

/** Home screen of a venue without robots: its orders, players and money at a glance. */
export default observer((screen: ScreenProps<'WechatStadiumManagePage'>) => {
  const { ai, homeStadiumManager, nav, stadium } = rootStore;
  const { name, stadium_status } = stadium.info;
  const isFocused = useIsFocused();
  const requestKey = [isFocused, today()];
  const page = useRequest(() => load(screen.navigation.isFocused), requestKey, { quiet: true });
  const balance = useRequest(() => loadBalance(isFocused), requestKey, { quiet: true });
  const reload = async () => {
    await Promise.all([page.reload(), balance.reload()]);
  };
  // Ignores changes made while the page was hidden: it reloads anyway when it is shown again.
  useOnEvent(orderEvent, (wasHidden) => wasHidden || reload(), isFocused);
  const failure =
    page.failure ??
    balance.failure ??
    homeStadiumManager.failureOf('bill', 'stadium') ??
    ai.failureOf('settlement');
  return (
    <SafeView exit={nav.isSingleStack}>
      <Row height={88}>{!nav.isSingleStack && <BackWrap navigation={screen.navigation} />}</Row>
      <FailureBar text={failure?.message} onRetry={reload} />
      <RefreshView disableInit api={reload} loadMore={false} flex contentStyle={styles.page}>
        <Column left style={styles.head}>
          <Row centerV style={styles.name}>
            <Text bold role="heading" size={48} lineHeight={64} color="white" style={styles.shrink}>
              {name}
            </Text>
            {Number(stadium_status ?? 1) === 0 && <Status kind="due">已下线</Status>}
          </Row>
          <OutlineButton small onPress={openListingNote}>
            AI机器人收录说明
          </OutlineButton>
        </Column>
        <Visits />
        <VenueCard isLoaded={page.data} actionLog={getParam(screen, 'actionLog')} />
        <OrdersCard />
        <MarketingCard />
        <AccountCard balance={balance.data} />
      </RefreshView>
    </SafeView>
  );
});
