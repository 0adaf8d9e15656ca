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
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { enter } from '@/components/entry';
import { FocusLoadingView } from '@/components/FocusLoadingView';
import { HeaderAction } from '@/components/HeaderBar';
import { HomeNoticeBar } from '@/components/HomeNoticeBar';
import { TobeSettleTip } from '@/pages/home/ai/settle/TobeSettleTip';
import { MenuDrawer } from '@/pages/home/drawer/MenuDrawer';
import { FigureTile, type TileFigure } from '@/pages/home/FigureTile';
import { numbersOf } from '@/pages/home/look';
import { useHomeSlot } from '@/pages/home/useHomeSlot';
import { type ActionLog, introduction, type LoggedParams } from './actionLog';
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

interface Tile {
  name: keyof ReturnType<typeof modules>;
  title: string;
  note: string;
  figures: TileFigure[];
  hasNews?: boolean;
  height?: number;
}

/** Two columns. */
function tilesOf(): [Tile[], Tile[]] {
  const { homeStadiumManager: store } = rootStore;
  const bills = numbersOf<'today_count' | 'today_cancel' | 'month_count' | 'month_cancel'>(
    store.known('groundBill'),
  );
  const training = numbersOf(store.known('stadiumTrain'));
  const strings = numbersOf(store.known('stadiumSale'));
  const members = numbersOf(store.known('stadiumVip'));
  const players = numbersOf(store.known('stadiumUser'));
  const clubs = numbersOf(store.known('stadiumClub'));
  return [
    [
      {
        name: 'orders',
        title: '订单管理',
        note: '查询、筛选、汇总',
        height: 500,
        hasNews: Boolean(store.groundBill.has_new),
        figures: [
          { label: '今日合计', value: bills('today_count'), unit: '单' },
          { label: '今日取消', value: bills('today_cancel'), unit: '单' },
          { label: '本月累计', value: bills('month_count'), unit: '单' },
          { label: '本月取消', value: bills('month_cancel'), unit: '单' },
        ],
      },
      {
        name: 'blocks',
        title: '团建包场',
        note: '培训机构、团体客户订场',
        figures: [{ label: '包场', value: numbersOf(store.known('stadiumBlock'))('total'), unit: '个' }],
      },
      {
        name: 'training',
        title: '培训管理',
        note: '学员管理、线上招生发布',
        figures: [
          { label: '培训机构', value: training('total'), unit: '个' },
          { label: '学员总数', value: training('trainee'), unit: '人' },
          { label: '已发布招生', value: training('publish'), unit: '条' },
        ],
      },
      {
        name: 'restringing',
        title: '绑线管理',
        note: '绑线服务 绑线柜管理',
        figures: [
          { label: '本月累计', value: strings('month_count'), unit: '单' },
          { label: '今日合计', value: strings('today_count'), unit: '单' },
        ],
      },
    ],
    [
      {
        name: 'members',
        title: '会员管理',
        note: '会员信息、消费记录及习惯',
        figures: [
          { label: '会员总数', value: members('total'), unit: '人' },
          { label: '本月会员卡消费', fen: members('money') },
        ],
      },
      {
        name: 'players',
        title: '球友管理',
        note: '球友信息、消费记录及习惯',
        figures: [
          { label: '球友总数', value: players('total'), unit: '人' },
          { label: '本月新增', value: players('month_new'), unit: '人' },
        ],
      },
      {
        name: 'clubs',
        title: '俱乐部管理',
        note: '成员信息、俱乐部活动',
        figures: [
          { label: '俱乐部数量', value: clubs('total'), unit: '个' },
          { label: '成员合计', value: clubs('total_members'), unit: '人' },
        ],
      },
      {
        name: 'ranking',
        title: '场馆城市排名',
        note: '刷新提升场馆排名',
        figures: [
          {
            label: '今日访问',
            value: numbersOf(store.known('managementTessaro'))('total_count'),
            unit: '人次',
          },
        ],
      },
      {
        name: 'staff',
        title: '子账号管理',
        note: '新增子账号、权限配置',
        figures: [{ label: '子账号', value: numbersOf(store.known('stadiumMember'))('total'), unit: '个' }],
      },
    ],
  ];
}

/** Until the system is paid for, every tile leads to what it is. */
const Tiles = observer(({ actionLog }: { actionLog?: ActionLog }) => {
  const isOpen = useSubscription() === 'valid';
  const entries = modules(actionLog);
  return (
    <Row style={styles.apart}>
      {tilesOf().map((tiles) => (
        <Column flex key={tiles[0]!.name} style={styles.apart}>
          {tiles.map(({ name, ...tile }) => (
            <FigureTile key={name} {...tile} entry={isOpen ? entries[name] : introduction(actionLog)} />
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
  const failure = store.failureOf('-ai');
  return (
    <>
      {failure && <FailureBar text={failure.message} onRetry={() => store.refresh()} />}
      <RefreshView getRef={store.setRef} api={refresh} loadMore={false} flex contentStyle={styles.page}>
        <Tiles actionLog={actionLog} />
      </RefreshView>
      <TobeSettleTip visible={isFocused && store.tobeSettleTipVisible} onPress={store.hideTobeSettleTip} />
    </>
  );
});

/** The tools with which a venue is run that has no robots. */
export default observer((screen: ScreenProps<LoggedParams>) => {
  const actionLog = getParam(screen, 'actionLog');
  return (
    <MenuDrawer navigation={screen.navigation}>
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
