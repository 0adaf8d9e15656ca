import { useIsFocused } from '@react-navigation/native';
import { Column, Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { introParams } from 'kovan-stadium/venue/intro';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { openEntry } from '@/components/entry';
import { FocusLoadingView } from '@/components/screen/FocusLoadingView';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { TobeSettleTip } from '@/pages/home/ai/settle/TobeSettleTip';
import { MenuDrawer } from '@/pages/home/drawer/MenuDrawer';
import { FigureTile } from '@/pages/home/FigureTile';
import { type TileName, tilePropsOf } from '@/pages/home/manage/tileTable';
import { useHomeSlot } from '@/pages/home/useHomeSlot';
import { introductionEntry } from './actionLog';
import { moduleEntries } from './moduleEntries';
import { useSubscription } from './subscription';
import { ValidityCard } from './ValidityCard';

const styles = createStyle({
  page: { paddingTop: 8, paddingBottom: 24, paddingHorizontal: 16 },
  apart: { gap: 16 },
  // Centres the title: the menu icon on the left is narrower than the area on the right.
  title: { paddingLeft: 90 },
  side: { width: 184 },
  back: { minHeight: 88, paddingHorizontal: 32, gap: 16 },
});

const columns: TileName[][] = [
  ['orders', 'blocks', 'training', 'restringing'],
  ['members', 'players', 'clubs', 'ranking', 'staff'],
];

/**
 * Tiles for the tools of the management system. Unless the venue has a valid subscription, each tile opens
 * the introduction instead.
 */
const Tiles = observer(({ actionLog }: { actionLog?: ActionLog }) => {
  const isOpen = useSubscription() === 'valid';
  const entries = moduleEntries(actionLog);
  return (
    <Row style={styles.apart}>
      {columns.map((names) => (
        <Column flex key={names[0]} style={styles.apart}>
          {names.map((name) => (
            <FigureTile
              key={name}
              {...tilePropsOf(name)}
              entry={isOpen ? entries[name] : introductionEntry(actionLog)}
            />
          ))}
        </Column>
      ))}
    </Row>
  );
});

const PurchasesButton = observer(() =>
  rootStore.stadium.isUnRechargedStadiumManage ? null : (
    <HeaderAction onPress={() => openEntry({ to: 'WechatStadiumManageBuyRecord' })}>购买记录</HeaderAction>
  ),
);

function openRobotHome() {
  const { info } = rootStore.stadium;
  openEntry({ to: 'IntroIndexUnEntryPage', params: info.id ? introParams(info) : undefined });
}

/**
 * Makes `homeRefresh` reload this screen in place of the home screen's management tab, which may be open
 * beneath it. Restores the tab when this screen closes.
 */
function useAsHomeTab() {
  const { homeRefresh, homeStadiumManager } = rootStore;
  const [previousTab] = useState(() => ({ ...homeRefresh.refs[2] }));
  useEffect(
    () => () => {
      homeRefresh.setRefBy(2, previousTab.ref);
      homeRefresh.setListBy(2, previousTab.list ?? null);
    },
    [previousTab],
  );
  return useHomeSlot(2, homeStadiumManager.getStadiumManagerData);
}

const Content = observer(({ actionLog }: { actionLog?: ActionLog }) => {
  const { homeStadiumManager: store } = rootStore;
  const refresh = useAsHomeTab();
  const isFocused = useIsFocused();
  // Reload the venue to get the date on which its subscription expires. The management system may have been
  // paid for elsewhere, or so recently that the new date hadn't arrived yet.
  useEffect(() => {
    const { info, fetchStadiumPureInfo } = rootStore.stadium;
    if (isFocused && info.id) ignoreFailure(fetchStadiumPureInfo(info.id));
  }, [isFocused]);
  const failure = store.failureOf('-ai');
  return (
    <>
      <FailureBar text={failure?.message} onRetry={() => store.refresh()} />
      <RefreshView getRef={store.setRef} api={refresh} loadMore={false} flex contentStyle={styles.page}>
        <Tiles actionLog={actionLog} />
      </RefreshView>
      <TobeSettleTip visible={isFocused && store.tobeSettleTipVisible} onPress={store.hideTobeSettleTip} />
    </>
  );
});

/** Home screen of the management system, with the tools for running a venue without robots. */
export default observer((screen: ScreenProps<'WechatStadiumModulesPage'>) => {
  const actionLog = getParam(screen, 'actionLog');
  return (
    <MenuDrawer navigation={screen.navigation} platormIntro>
      {(navigation) => (
        <SafeView
          bottomBar={
            <>
              <Row centerV spread style={styles.back} onPress={openRobotHome}>
                <Text size={28} color="white">
                  切换到AI机器人首页
                </Text>
                <Icons name="next" size={28} color="text2Dark" />
              </Row>
              <ValidityCard actionLog={actionLog} />
            </>
          }
        >
          <HomeNoticeBar
            navigation={navigation}
            noticeComponent={
              <Column flex center style={styles.title}>
                <Text bold role="heading" size={36} color="white">
                  经营管理系统
                </Text>
              </Column>
            }
            rightComponent={
              <Column right style={styles.side}>
                <PurchasesButton />
              </Column>
            }
          />
          <FocusLoadingView>
            <Content actionLog={actionLog} />
          </FocusLoadingView>
        </SafeView>
      )}
    </MenuDrawer>
  );
});
