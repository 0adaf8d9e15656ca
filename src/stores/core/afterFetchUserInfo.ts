import { permissionHelper } from 'kovan-state/permissionHelper';
import type { RootStore } from 'kovan-state/rootStore';
import { toastClose } from 'kovan-state/toast';
import { setName, setPathCallback, setStadiumId, setStadiumManagerRecordId } from 'kovan-util/actionLog';
import { setAfter, setLogout } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { refreshBus } from 'kovan-util/refreshBus';
import { rechargeAgreementCodes } from '../agreements/recharge';
import { openFirstScreen } from './enter';
import { timers } from './timers';

/**
 * Returns a function that marks a demo venue's entries in the action log, to tell them apart from real ones.
 */
function demoPathMarker(root: RootStore) {
  return (path: string[]) =>
    root.stadium?.is_demo_stadium && ['运营功能', '管理功能'].includes(path[0])
      ? ['演示场馆', ...path]
      : path;
}

/**
 * Returns the handler for a session that the server has ended. The handler shows a single dialog with the
 * reason, however many requests are rejected, and then signs the user out.
 */
function createLogoutHandler(root: RootStore) {
  let open = false;
  const showReason = async (message: string) => {
    open = true;
    // The back key or another dialog may close this one without a tap on its button. The session has ended
    // all the same, so sign out here.
    if (!(await root.alert.tapLogout(message))) await ignoreFailure(root.user.logout());
    open = false;
  };
  return (message: string): boolean => {
    if (!root.user.isLogin()) return false;
    // Close any loading toast, which would block taps on the dialog.
    toastClose();
    // Close the camera view, which would cover the dialog.
    root.video?.closeView();
    if (!open && !root.user.loading('logout')) showReason(message);
    return true;
  };
}

/**
 * Runs after every sign-in, new or restored, except the one to the demo venue. Opens the app's first screen
 * at the end.
 */
export function afterFetchUserInfo(root: RootStore): Promise<void> {
  setStadiumId(0);
  setStadiumManagerRecordId(0);
  setName('');
  setPathCallback(demoPathMarker(root));

  ignoreFailure(root.home?.fetchStatisticsStadiumCount());
  setAfter(({ path, ...trace }) => root.dev.addMasked(path, trace));
  setLogout(createLogoutHandler(root));
  refreshBus.offAll();
  root.init.updateDates();

  ignoreFailure(root.tag?.fetchList());
  root.umengPush.startPushSdk();
  timers.after(20_000, root.umengPush.setAlias);
  ignoreFailure(root.config.fetchBusinessServicePhone());
  ignoreFailure(root.config.fetchConfigSetting());
  ignoreFailure(root.config.fetchAgreements(rechargeAgreementCodes));
  ignoreFailure(root.setting.fetchBillNoticeEnable());
  eventBus.measure();
  ignoreFailure(root.face.setCache());
  ignoreFailure(root.trade?.fetchTypes());
  ignoreFailure(root.geo.locate());
  timers.after(2000, () =>
    permissionHelper.notification.requestWithNotifyComponent(() => {
      root.config.isShowPushCloseTipView = true;
    }),
  );
  return openFirstScreen(root);
}
