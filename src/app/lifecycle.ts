import { device } from 'kovan-platform/device';
import { network } from 'kovan-platform/network';
import { rootStore } from 'kovan-state/rootStore';
import { loadScreen } from 'kovan-state/routes';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { enableActionLog, log } from 'kovan-util/actionLog';
import { setToast } from 'kovan-util/api';
import { followDay, now, today } from 'kovan-util/clock';
import { Failure, quietly, setFaultHandler } from 'kovan-util/failure';
import { refreshBus } from 'kovan-util/refreshBus';
import { getClientIP } from 'kovan-util/requestParams';
import { setValidatorToast } from 'kovan-util/validate';
import { reaction, when } from 'mobx';
import { tokenStorage } from '@/stores/accounts/tokenStorage';
import { timers } from '@/stores/core/timers';
import { listenToPush } from '@/stores/messages/push/listen';
import { ignoreFailures } from './unhandled';

let stops: (() => void)[] = [];

const isWithin = (seconds: number, time: number) => Math.abs(now().valueOf() - time) < seconds * 1000;

/** What the log copies of an error by itself doesn't say where in the code it happened. */
const placed = (cause: unknown) =>
  cause instanceof Error ? { message: cause.message, stack: cause.stack } : cause;

let leftAt = 0;
/** When all that lies open was read again, until it was once more. */
let readAt = 0;

/** Runs once, when the app shows for the first time. */
export async function start() {
  const { auth, boot, env, dev, user } = rootStore;
  device.setStatusBar({ barStyle: 'light-content', backgroundColor: '#1e1e1e' });
  setToast(toastFail);
  setFaultHandler((cause) => {
    dev.add('fault', placed(cause));
    if (__DEV__) console.error(cause);
  });
  setValidatorToast(toastInfo);
  stops = [
    ignoreFailures((cause) => dev.add('unhandled', placed(cause))),
    device.onForeground(onForeground),
    device.onBackground(() => {
      leftAt = now().valueOf();
    }),
    listenToPush(),
    network.onReturn(() => {
      auth.resume();
      // A phone that wakes up may find its network only then. It also tells of each change of the signal.
      if (isWithin(60, readAt)) rootStore.homeRefresh?.refreshAfterPause();
      readAt = 0;
    }),
    tokenStorage.onCleared(() => user.isLogin() && user.logout()),
    reaction(today, () => rootStore.init?.onRefreshDateTime()),
  ];
  setTimeout(() => quietly(device.hideSplash()), 100);
  const stored = [quietly(tokenStorage.getToken()), quietly(auth.restoreIsMaster())];
  const [token] = await Promise.all([...stored, env.restore(), dev.restore()]);
  await boot.load();
  boot.firstRoute = boot.agreed && token === null ? 'Login' : 'BootIndex';
  await when(() => boot.agreed);
  afterConsent();
}

/** From here on the app may talk to the servers. */
function afterConsent() {
  enableActionLog();
  // The home screen is there before the venue is.
  const loadHome = () => quietly(rootStore.boot.loadStores().then(() => loadScreen('HomeTab')));
  stops.push(when(() => rootStore.user.isLogin(), loadHome));
  // Without a stored sign-in, not before the sign-in screen shows.
  setTimeout(loadHome, 1000);
  quietly(rootStore.wechat?.checkIsInstall());
  setTimeout(() => quietly(checkBundle()), 1000);
  setTimeout(() => quietly(rootStore.device.checkLatestUpdate(true)), 100);
  quietly(getClientIP());
  quietly(rootStore.config.loadBuildType());
  setTimeout(() => log({ path: '打开App' }), 1000);
}

/** A newer version of the app's logic is used from the next start on. */
async function checkBundle() {
  const { updates } = await import('kovan-platform/updates');
  await updates.checkBundle();
}

function onForeground() {
  followDay();
  const { boot, stadium, stadiumAIProject, homeRefresh } = rootStore;
  if (!boot.agreed) return;
  log({ notice_key: '用户唤醒App' });
  rootStore.auth.resume();
  quietly(checkBundle());
  quietly(stadium?.refreshWith());
  stadiumAIProject?.refreshWith();
  // A phone puts the app away for each picture, payment and call, too.
  if (isWithin(20, leftAt)) return homeRefresh?.forceRefreshCurrent();
  readAt = now().valueOf();
  homeRefresh?.refreshAfterPause();
}

export function stop() {
  const { alert, alertRepeat, alertOther, boot, homeTab, guide, guideInviteBusiness, umengPush } = rootStore;
  // Where the next start begins is known only once it has read who is signed in.
  boot.firstRoute = undefined;
  (globalThis as { __tapJoinCheckSuccessStatus?: boolean }).__tapJoinCheckSuccessStatus = undefined;
  for (const store of [alert, alertRepeat, alertOther]) store.hide();
  if (homeTab) {
    homeTab.disableHomeLoading();
    homeTab.homeIsLoad = false;
  }
  if (guide) guide.hadClosed = false;
  for (const store of [guide, guideInviteBusiness]) {
    try {
      store?.closeIntro();
    } catch (cause) {
      rootStore.dev.add('closeIntro', Failure.from(cause).message);
    }
  }
  umengPush?.clearLastData();
  refreshBus.offAll();
  timers.forget();
  for (const end of stops) end();
}
