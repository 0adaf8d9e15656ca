import { HeaderShownContext } from '@react-navigation/elements';
import { useIsFocused } from '@react-navigation/native';
import { BottomBar } from 'kovan-component/BottomBar';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { isListed } from 'kovan-stadium/venue/complete';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';

import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { MenuDrawer } from '@/pages/home/drawer/MenuDrawer';
import { PlatformIntroHeader } from '@/pages/introduction/IntroSlideHeader';
import { orderEvent } from '@/stores/orders/changes';
import { openHome } from '@/stores/venue/switchVenue';
import { goOn, loggerOf, switchSystem } from './actions';
import { Robot, Slogan, Venue } from './cards';
import { approved, load, nextOf, readMayApply, refused, statusOf, venueOf } from './state';

const styles = createStyle({
  page: { paddingBottom: 32, gap: 24 },
  row: { minHeight: 104, paddingHorizontal: 32, gap: 16 },
});

/** The red dot of the menu shows somebody who is new here where everything else is. */
function loadNews(id: number) {
  const { home, message } = rootStore;
  quietly(home.fetchHomeAnnouncement(id));
  if (id) message.getData(id);
  else message.count = 1;
}

export interface EntryParams {
  stadiumId?: number;
  /** Opened only to look at; from the help ("HelpCenter") it introduces the platform. */
  from?: string;
  /** The look isn't logged. */
  disabledActionLog?: unknown;
}

const refusal = {
  title: '「安装AI机器人」申请审核未通过，请根据提示修改资料～',
  contentText: '',
  confirmText: '去修改',
};

/** The first screen of a manager whose venue hasn't entered the platform yet: what to do next. */
export default observer((screen: ScreenProps<'IntroIndexUnEntryPage'>) => {
  const { applyCheck, auth, nav, stadium } = rootStore;
  const { stadiumId: asked, from, disabledActionLog } = getParams(screen);
  const isIntroduction = from === 'HelpCenter';
  const isForLooking = Boolean(from || disabledActionLog);
  const venue = venueOf(asked);
  const id = Number(venue?.id) || 0;
  const status = statusOf(venue);
  const isFocused = useIsFocused();
  const right = useAnswer(() => readMayApply(id), [id], { quiet: true });
  const mayApply = auth.is_master || Boolean(right.data);
  const { reload: readRight } = right;
  // A colleague may have granted it meanwhile.
  const wasAway = useRef(false);
  useEffect(() => {
    if (isFocused && wasAway.current) readRight();
    wasAway.current = !isFocused;
  }, [isFocused, readRight]);
  // Beneath the wizard it would take away what is being typed there.
  const news = useAnswer(
    () => load(isFocused && !isForLooking, venue, mayApply),
    [id, status, isFocused, mayApply],
    { quiet: true },
  );
  const { data } = news;
  const failure = news.failure ?? right.failure;
  const reload = () => Promise.all([right.failure && right.reload(), news.reload()]);
  const hasNext = !isIntroduction && (mayApply || status === approved);
  // Whoever has robots has the tools in his home already, and would pay for them once more.
  const lacksTools = status !== approved || Number(venue?.is_wechat_stadium) === 1;

  const current = stadium.info.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the current venue empties both
  useEffect(() => loadNews(id), [id, current]);
  // The home that may lie below is about the current venue.
  useEffect(
    () => () => {
      if (stadium.info.id) loadNews(stadium.info.id);
    },
    [],
  );
  useEffect(() => {
    if (!disabledActionLog) loggerOf(id)([]);
  }, [id, disabledActionLog]);
  useEffect(() => eventBus.on('IntroIndexUnEntryPageStatus', news.reload), [news.reload]);
  // An application that has come isn't read again: a tap may just be opening it.
  useOnEvent(orderEvent, () => (failure ? reload() : quietly(stadium.fetchList(false))));
  const answer = `${id}.${status}`;
  const told = useRef('');
  const isSure = isFocused && !isForLooking && Boolean(data);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for every answer of the platform
  useEffect(() => {
    if (!isSure || told.current === answer) return;
    told.current = answer;
    if (status === refused) applyCheck.checkFailed(id, refusal);
    if (status === approved && venue) openHome(venue);
  }, [isSure, answer]);

  // A list that couldn't be loaded is no reason to create the venue again.
  if (asked && !venue && !data)
    return (
      <SafeView exit={nav.isSingleStack}>
        <Awaiting failure={failure} onRetry={reload} />
      </SafeView>
    );
  return (
    <MenuDrawer navigation={screen.navigation} venue={venue} platormIntro withVenues>
      {(navigation, isOpen) => (
        <>
          {isIntroduction && <PlatformIntroHeader placeholder={false} onBack={nav.goBack} />}
          <HeaderShownContext value={isIntroduction}>
            <SafeView
              // It begins to listen when a page over the menu has gone, and would be asked before that.
              exit={nav.isSingleStack && !isOpen}
              {...(hasNext && {
                bottomBar: <BottomBar text={nextOf(venue)} onPress={() => goOn(venue)} />,
              })}
            >
              {!isIntroduction && (
                <HomeNoticeBar
                  navigation={navigation}
                  openDrawerCallback={() => loggerOf(id)(['点击我的菜单'])}
                  onAnnoucementCallback={() => loggerOf(id)(['点击公告'])}
                />
              )}
              <FailureBar text={failure?.message} onRetry={reload} />
              <RefreshView disableInit api={reload} loadMore={false} flex contentStyle={styles.page}>
                <Slogan venue={venue} />
                <Robot venue={venue} isIntroduction={isIntroduction || !mayApply} />
                {venue?.name ? <Venue venue={venue} hasNext={hasNext} /> : null}
                {lacksTools && (mayApply || isListed(venue)) && (
                  <Card row centerV color="white" style={styles.row} onPress={() => switchSystem(venue)}>
                    <Text size={32} color="black" style={styles.flex}>
                      切换到经营管理系统
                    </Text>
                    <Icons name="next" size={28} color="text2" />
                  </Card>
                )}
              </RefreshView>
            </SafeView>
          </HeaderShownContext>
        </>
      )}
    </MenuDrawer>
  );
});
