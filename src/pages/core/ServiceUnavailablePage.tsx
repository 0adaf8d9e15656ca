import { device } from 'kovan-platform/device';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useLayoutEffect } from 'react';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { NoticePage } from './NoticePage';

type Props = ScreenProps<'ServiceUnavailablePage'>;

/**
 * Opens the first screen again if the service is back. Otherwise keeps the notice and its customer service
 * dialog open: the manager may return to the app every few seconds, for example during a call.
 */
async function enterIfOpen() {
  const { alert, init, nav, stadium } = rootStore;
  // This manager has only one venue: those with several can go back from the notice.
  const [venue] = stadium.list.data;
  if (await ifSameScreen(init.checkServiceBlock(venue?.id))) return;
  // Without a connection, the check finds no notice either. This request then fails, and nothing changes.
  await ifSameScreen(stadium.fetchNewList());
  // Otherwise the dialog about customer service would stay open above the first screen.
  alert.leave();
  // Remove the screens below, because the first screen replaces only this one.
  nav.removeScreensBelow();
  init.enter();
}

/** Tells the manager that the platform has suspended its service for the venue they were opening. */
export default function ServiceUnavailablePage(props: Props) {
  const { title, content } = getParam(props, 'data', {});
  const canBack = getParam(props, 'canBack', false);
  const blockBack = () => {
    toastInfo('升级维护中，请稍后再试');
    return true;
  };
  useLayoutEffect(
    () => props.navigation.setOptions({ headerShown: canBack, gestureEnabled: canBack ? undefined : false }),
    [props.navigation, canBack],
  );
  useOnGoBack(props.navigation, canBack ? undefined : blockBack);
  // Check again when the manager returns to the app. A phone may keep it in memory for days, and they would
  // otherwise have to close it by force to get past this notice.
  useEffect(() => (canBack ? undefined : device.onForeground(() => ignoreFailure(enterIfOpen()))), [canBack]);
  return (
    <NoticePage
      picture="offline"
      title={title || 'Kovan平台系统升级维护中'}
      content={content || '馆长好！Kovan平台正在快马加鞭升级系统中，请稍后再来～若有疑问可与平台客服联系。'}
      onBackPress={() => !canBack && blockBack()}
      action={{ text: '联系客服', onPress: () => CompositeDialogs.tapContactCustomerService() }}
    />
  );
}
