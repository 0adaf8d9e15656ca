import { device } from 'kovan-platform/device';
import { network } from 'kovan-platform/network';
import { rootStore } from 'kovan-state/rootStore';
import { loadScreen } from 'kovan-state/routes';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { enableActionLog, log } from 'kovan-util/actionLog';
import { setToast } from 'kovan-util/api';
import { checkForNewDay, now, today } from 'kovan-util/clock';
import { Failure, ignoreFailure, setFaultHandler } from 'kovan-util/failure';
import { refreshBus } from 'kovan-util/refreshBus';
import { getClientIP } from 'kovan-util/requestParams';
import { setValidatorToast } from 'kovan-util/validate';
import { reaction, when } from 'mobx';
import { tokenStorage } from '@/stores/accounts/tokenStorage';
import { timers } from '@/stores/core/timers';
import { listenToPush } from '@/stores/messages/push/listen';
import { reportUnhandled } from './unhandled';

let cleanups: (() => void)[] = [];

const isWithinSeconds = (seconds: number, time: number) => Math.abs(now().valueOf() - time) < seconds * 1000;

/** Converts an error to a record that includes its stack, which the log wouldn't copy by itself. */
const withStack = (cause: unknown) =>
  cause instanceof Error ? { message: cause.message, stack: cause.stack } : cause;

let backgroundedAt = 0;
/**
 * Time of the last reload after the app had been in the background, or 0 if the network has reconnected
 * since.
 */
let lastReloadAt = 0;

/** Starts the app. Runs once, when the app is first shown. */
export async function start() {
  const { auth, boot, env, dev, user } = rootStore;
  device.setStatusBar({ barStyle: 'light-content', backgroundColor: '#1e1e1e' });
  setToast(toastFail);
  setFaultHandler((cause) => {
    dev.add('fault', withStack(cause));
    if (__DEV__) console.error(cause);
  });
  setValidatorToast(toastInfo);
  cleanups = [
    reportUnhandled((cause) => dev.add('unhandled', withStack(cause))),
    device.onForeground(onForeground),
    device.onBackground(() => {
      backgroundedAt = now().valueOf();
    }),
    listenToPush(),
    network.onReconnect(() => {
      auth.resume();
      // After waking up, the phone may only now be back online, so reload once more. Only do this within a
      // minute of the last reload, because this event also fires whenever the signal changes.
      if (isWithinSeconds(60, lastReloadAt)) rootStore.homeRefresh?.refreshAfterPause();
      lastReloadAt = 0;
    }),
    tokenStorage.onCleared(() => user.isLogin() && user.logout()),
    reaction(today, () => rootStore.init?.onRefreshDateTime()),
  ];
  setTimeout(() => ignoreFailure(device.hideSplash()), 100);
  const storedSignIn = [ignoreFailure(tokenStorage.getToken()), ignoreFailure(auth.restoreIsMaster())];
  const [token] = await Promise.all([...storedSignIn, env.restore(), dev.restore()]);
  await boot.load();
  boot.firstRoute = boot.agreed && token === null ? 'Login' : 'BootIndex';
  await when(() => boot.agreed);
  afterConsent();
}

/** Starts everything that needs the servers. The app may contact them only after the manager's consent. */
function afterConsent() {
  enableActionLog();
  // Preloads the home screen, so that it is ready before the venue's data.
  const loadHome = () => ignoreFailure(rootStore.boot.loadStores().then(() => loadScreen('HomeTab')));
  cleanups.push(when(() => rootStore.user.isLogin(), loadHome));
  // Without a stored sign-in, preload only after the sign-in screen has appeared.
  setTimeout(loadHome, 1000);
  ignoreFailure(rootStore.wechat?.checkIsInstall());
  setTimeout(() => ignoreFailure(checkBundle()), 1000);
  setTimeout(() => ignoreFailure(rootStore.device.checkLatestUpdate(true)), 100);
  ignoreFailure(getClientIP());
  ignoreFailure(rootStore.config.loadBuildType());
  setTimeout(() => log({ path: '打开App' }), 1000);
}

/**
 * Downloads a newer version of the app's JavaScript, if there is one. It takes effect the next time the app
 * starts.
 */
async function checkBundle() {
  const { updates } = await import('kovan-platform/updates');
  await updates.checkBundle();
}

function onForeground() {
  checkForNewDay();
  const { boot, stadium, stadiumAIProject, homeRefresh } = rootStore;
  if (!boot.agreed) return;
  log({ notice_key: '用户唤醒App' });
  rootStore.auth.resume();
  ignoreFailure(checkBundle());
  ignoreFailure(stadium?.refreshWith());
  stadiumAIProject?.refreshWith();
  // Reload less after a short absence: taking a picture, paying and phone calls also send the app to the
  // background.
  if (isWithinSeconds(20, backgroundedAt)) return homeRefresh?.forceRefreshCurrent();
  lastReloadAt = now().valueOf();
  homeRefresh?.refreshAfterPause();
}

export function stop() {
  const { alert, alertRepeat, alertOther, boot, homeTab, guide, guideInviteBusiness, umengPush } = rootStore;
  // `start` sets `firstRoute` again once it has read the stored sign-in.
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
  timers.cancelAll();
  for (const end of cleanups) end();
}
