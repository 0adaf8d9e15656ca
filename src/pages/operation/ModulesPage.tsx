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
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { enter } from '@/components/entry';
import { FocusLoadingView } from '@/components/screen/FocusLoadingView';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { TobeSettleTip } from '@/pages/home/ai/settle/TobeSettleTip';
import { MenuDrawer } from '@/pages/home/drawer/MenuDrawer';
import { FigureTile } from '@/pages/home/FigureTile';
import { type TileName, tileOf } from '@/pages/home/manage/tileTable';
import { useHomeSlot } from '@/pages/home/useHomeSlot';
import { introduction } from './actionLog';
import { modules } from './modules';
import { useSubscription } from './subscription';
import { ValidityCard } from './ValidityCard';

const styles = createStyle({
  page: { paddingTop: 8, paddingBottom: 24, paddingHorizontal: 16 },
  apart: { gap: 16 },
  // As wide as the menu and the purchases beside it, so that the title stands in the middle.
  title: { paddingLeft: 90 },
  side: { width: 184 },
  back: { minHeight: 88, paddingHorizontal: 32, gap: 16 },
});

const columns: TileName[][] = [
  ['orders', 'blocks', 'training', 'restringing'],
  ['members', 'players', 'clubs', 'ranking', 'staff'],
];

/** Until the system is paid for, every tile leads to what it is. */
const Tiles = observer(({ actionLog }: { actionLog?: ActionLog }) => {
  const isOpen = useSubscription() === 'valid';
  const entries = modules(actionLog);
  return (
    <Row style={styles.apart}>
      {columns.map((names) => (
        <Column flex key={names[0]} style={styles.apart}>
          {names.map((name) => (
            <FigureTile
              key={name}
              {...tileOf(name)}
              entry={isOpen ? entries[name] : introduction(actionLog)}
            />
          ))}
        </Column>
      ))}
    </Row>
  );
});

const Purchases = observer(() =>
  rootStore.stadium.isUnRechargedStadiumManage ? null : (
    <HeaderAction onPress={() => enter({ to: 'WechatStadiumManageBuyRecord' })}>购买记录</HeaderAction>
  ),
);

function backToEntryHome() {
  const { info } = rootStore.stadium;
  enter({ to: 'IntroIndexUnEntryPage', params: info.id ? introParams(info) : undefined });
}

/** Takes the place of the home's management tab, which may lie beneath, as long as it is open. */
function usePlaceOfTab() {
  const { homeRefresh, homeStadiumManager } = rootStore;
  const [former] = useState(() => ({ ...homeRefresh.refs[2] }));
  useEffect(
    () => () => {
      homeRefresh.setRefBy(2, former.ref);
      homeRefresh.setListBy(2, former.list ?? null);
    },
    [former],
  );
  return useHomeSlot(2, homeStadiumManager.getStadiumManagerData);
}

const Content = observer(({ actionLog }: { actionLog?: ActionLog }) => {
  const { homeStadiumManager: store } = rootStore;
  const refresh = usePlaceOfTab();
  const isFocused = useIsFocused();
  // It may have been paid for elsewhere, or just now without the new date having come.
  useEffect(() => {
    const { info, fetchStadiumPureInfo } = rootStore.stadium;
    if (isFocused && info.id) quietly(fetchStadiumPureInfo(info.id));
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

/** The tools with which a venue is run that has no robots. */
export default observer((screen: ScreenProps<'WechatStadiumModulesPage'>) => {
  const actionLog = getParam(screen, 'actionLog');
  return (
    <MenuDrawer navigation={screen.navigation} platormIntro>
      {(navigation) => (
        <SafeView
          bottomBar={
            <>
              <Row centerV spread style={styles.back} onPress={backToEntryHome}>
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
                <Purchases />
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
