import { permissionHelper } from 'kovan-state/permissionHelper';
import type { RootStore } from 'kovan-state/rootStore';
import { toastClose } from 'kovan-state/toast';
import { setName, setPathCallback, setStadiumId, setStadiumManagerRecordId } from 'kovan-util/actionLog';
import { setAfter, setLogout } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { refreshBus } from 'kovan-util/refreshBus';
import { rechargeAgreementCodes } from '../agreements/recharge';
import { enterByList } from './enter';
import { timers } from './timers';

/** A demo venue's records must be told apart from real ones. */
function demoPath(root: RootStore) {
  return (path: string[]) =>
    root.stadium?.is_demo_stadium && ['运营功能', '管理功能'].includes(path[0])
      ? ['演示场馆', ...path]
      : path;
}

/** The server has ended the sign-in: one dialog says why and leads out, however many requests hear of it. */
function signedOutByServer(root: RootStore) {
  let open = false;
  const tell = async (message: string) => {
    open = true;
    // The back key or another dialog may close it; the sign-in has ended all the same.
    if (!(await root.alert.tapLogout(message))) await quietly(root.user.logout());
    open = false;
  };
  return (message: string): boolean => {
    if (!root.user.isLogin()) return false;
    // A loading toast would keep every tap from the dialog.
    toastClose();
    if (!open && !root.user.loading('logout')) tell(message);
    return true;
  };
}

/** Runs after every sign-in, new or restored; ends on the first screen of the app. */
export function afterFetchUserInfo(root: RootStore): Promise<void> {
  setStadiumId(0);
  setStadiumManagerRecordId(0);
  setName('');
  setPathCallback(demoPath(root));

  quietly(root.home?.fetchStatisticsStadiumCount());
  setAfter(({ path, ...trace }) => root.dev.addMasked(path, trace));
  setLogout(signedOutByServer(root));
  refreshBus.offAll();
  root.init.updateDates();

  quietly(root.tag?.fetchList());
  root.umengPush.startPushSdk();
  timers.after(20_000, root.umengPush.setAlias);
  quietly(root.config.fetchBusinessServicePhone());
  quietly(root.config.fetchConfigSetting());
  quietly(root.config.fetchAgreements(rechargeAgreementCodes));
  quietly(root.setting.fetchBillNoticeEnable());
  eventBus.measure();
  quietly(root.face.setCache());
  quietly(root.trade?.fetchTypes());
  quietly(root.geo.locate());
  timers.after(2000, () =>
    permissionHelper.notification.requestWithNotifyComponent(() => {
      root.config.isShowPushCloseTipView = true;
    }),
  );
  return enterByList(root);
}
