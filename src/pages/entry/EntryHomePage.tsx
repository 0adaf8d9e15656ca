import { HeaderShownContext } from '@react-navigation/elements';
import { useIsFocused } from '@react-navigation/native';
import { BottomBar } from 'kovan-component/BottomBar';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { isListed } from 'kovan-stadium/venue/complete';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';

import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { MenuDrawer } from '@/pages/home/drawer/MenuDrawer';
import { PlatformIntroHeader } from '@/pages/introduction/IntroSlideHeader';
import { orderEvent } from '@/stores/orders/changes';
import { openHome } from '@/stores/venue/switchVenue';
import { loggerOf, runMainAction, switchSystem } from './actions';
import { Robot, Slogan, Venue } from './cards';
import { approved, load, loadCanApply, mainButtonText, rejected, statusOf, venueOf } from './state';

const styles = createStyle({
  page: { paddingBottom: 32, gap: 24 },
  row: { minHeight: 104, paddingHorizontal: 32, gap: 16 },
});

/**
 * Loads the announcement and the number of new messages. Without a venue, that number is always 1, so that a
 * red dot shows a new manager where the menu is.
 */
function loadNews(id: number) {
  const { home, message } = rootStore;
  ignoreFailure(home.fetchHomeAnnouncement(id));
  if (id) message.getData(id);
  else message.count = 1;
}

export interface EntryParams {
  stadiumId?: number;
  /**
   * If set, the screen is only a preview. If it is `HelpCenter`, the screen is shown as an introduction to
   * the platform.
   */
  from?: string;
  /** If set, the screen is only a preview, and the visit isn't logged. */
  disabledActionLog?: unknown;
}

const rejectionDialog = {
  title: '「安装AI机器人」申请审核未通过，请根据提示修改资料～',
  contentText: '',
  confirmText: '去修改',
};

/** Home screen of a manager whose venue hasn't joined the platform yet. Shows what to do next. */
export default observer((screen: ScreenProps<'IntroIndexUnEntryPage'>) => {
  const { applyCheck, auth, nav, stadium } = rootStore;
  const { stadiumId: requestedId, from, disabledActionLog } = getParams(screen);
  const isIntroduction = from === 'HelpCenter';
  const isPreview = Boolean(from || disabledActionLog);
  const venue = venueOf(requestedId);
  const id = Number(venue?.id) || 0;
  const status = statusOf(venue);
  const isFocused = useIsFocused();
  const permissionRequest = useRequest(() => loadCanApply(id), [id], { quiet: true });
  const mayApply = auth.is_master || Boolean(permissionRequest.data);
  const { reload: reloadPermission } = permissionRequest;
  // When the manager returns to this screen, check again whether they may apply to join the platform: a
  // colleague may have granted the permission in the meantime.
  const wasAway = useRef(false);
  useEffect(() => {
    if (isFocused && wasAway.current) reloadPermission();
    wasAway.current = !isFocused;
  }, [isFocused, reloadPermission]);
  // Load only while this screen has the focus. The form for joining the platform may be open above it, and a
  // reload would overwrite what the manager is typing there.
  const homeRequest = useRequest(
    () => load(isFocused && !isPreview, venue, mayApply),
    [id, status, isFocused, mayApply],
    { quiet: true },
  );
  const { data } = homeRequest;
  const failure = homeRequest.failure ?? permissionRequest.failure;
  const reload = () =>
    Promise.all([permissionRequest.failure && permissionRequest.reload(), homeRequest.reload()]);
  const hasMainButton = !isIntroduction && (mayApply || status === approved);
  // Don't offer the management system (经营管理系统) to an approved venue with robots: its own home screen already
  // has the same tools, and the venue would pay for them twice.
  const lacksTools = status !== approved || Number(venue?.is_wechat_stadium) === 1;

  const current = stadium.info.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the current venue clears the news
  useEffect(() => loadNews(id), [id, current]);
  // When this screen closes, load the current venue's announcement and its number of new messages again, for
  // the home screen that may be below this one.
  useEffect(
    () => () => {
      if (stadium.info.id) loadNews(stadium.info.id);
    },
    [],
  );
  useEffect(() => {
    if (!disabledActionLog) loggerOf(id)([]);
  }, [id, disabledActionLog]);
  useEffect(() => eventBus.on('IntroIndexUnEntryPageStatus', homeRequest.reload), [homeRequest.reload]);
  // When an order has changed, reload only the list of venues, unless an earlier request has failed. The
  // manager may just be opening the form for joining the platform, and a full reload would overwrite it.
  useOnEvent(orderEvent, () => (failure ? reload() : ignoreFailure(stadium.fetchList(false))));
  const statusKey = `${id}.${status}`;
  const handledStatus = useRef('');
  const hasCurrentStatus = isFocused && !isPreview && Boolean(data);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each status of each venue
  useEffect(() => {
    if (!hasCurrentStatus || handledStatus.current === statusKey) return;
    handledStatus.current = statusKey;
    if (status === rejected) applyCheck.checkFailed(id, rejectionDialog);
    if (status === approved && venue) openHome(venue);
  }, [hasCurrentStatus, statusKey]);

  // Don't show this home screen until the venue has loaded: it would offer to create the venue again.
  if (requestedId && !venue && !data)
    return (
      <SafeView exit={nav.isSingleStack}>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  return (
    <MenuDrawer navigation={screen.navigation} venue={venue} platormIntro withVenues>
      {(navigation, isOpen) => (
        <>
          {isIntroduction && <PlatformIntroHeader placeholder={false} onBack={nav.goBack} />}
          <HeaderShownContext value={isIntroduction}>
            <SafeView
              // Leave the back key to the menu while it is open. `SafeView` starts to listen for that key
              // again when a screen above closes, and would then handle it before the menu does.
              exit={nav.isSingleStack && !isOpen}
              {...(hasMainButton && {
                bottomBar: <BottomBar text={mainButtonText(venue)} onPress={() => runMainAction(venue)} />,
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
                {venue?.name ? <Venue venue={venue} hasMainButton={hasMainButton} /> : null}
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
