import { hide, viewer } from 'kovan-component/imageViewer/showImage';
import { type LazyScreen, lazy } from 'kovan-state/lazy';
import { rootStore } from 'kovan-state/rootStore';
import type { ComponentType } from 'react';
import { HomeLoading } from './overlays/HomeLoading';
import { DebugButton } from './system/DebugButton';
import { EnvBadge } from './system/EnvBadge';

export interface OverlayEntry {
  view: ComponentType | LazyScreen;
  /**
   * Event that mounts the view when it is first emitted. The view then stays mounted and listens to the event
   * itself.
   */
  on?: string;
  /** The view is mounted while this returns a truthy value. */
  when?: () => unknown;
  /**
   * Called if the user leaves the screen before the view has loaded; the view then doesn't open. Only for
   * overlays that open on a tap. Receives the event's arguments.
   */
  cancel?: (...values: any[]) => unknown;
}

/**
 * Everything that can appear above the screens. The overlay opened last is on top. Overlays without `on` and
 * `when` are always mounted; the others load when they are first needed.
 */
export const overlays: Record<string, OverlayEntry> = {
  mask: { view: lazy(() => import('./overlays/MaskLayer')) },
  BookingTimePicker: {
    when: () => rootStore.bookingDateStadium.config.state,
    view: lazy(() => import('./overlays/BookingTimePicker')),
  },
  onlineCountdown: {
    when: () => rootStore.stadiumOnlineDowncount?.visible,
    view: lazy(() => import('./overlays/OnlineCountdownDialog')),
  },
  doorAlarm: {
    when: () => rootStore.video?.alarmVenueId,
    view: lazy(() => import('./overlays/DoorAlarm')),
  },
  upgradeSuccess: {
    when: () => rootStore.homeTab?.isHome && rootStore.stadiumAIProject.success,
    view: lazy(() => import('./overlays/UpgradeSuccess')),
  },
  giveUpUpgrade: {
    when: () => rootStore.umengPush.giveUpQuestion,
    view: lazy(() => import('./overlays/GiveUpUpgradeModal')),
  },
  Share: {
    on: 'share_dialog',
    cancel: () => {},
    view: lazy(() => import('kovan-component/share/ShareSheet')),
  },
  pictureSource: {
    on: 'sheet_dialog',
    cancel: (options) => options?.onCancel?.(),
    view: lazy(() => import('./overlays/ActionSheet')),
  },
  ImageViewer: {
    when: () => viewer.visible,
    cancel: hide,
    view: lazy(() => import('kovan-component/imageViewer/ImageViewer')),
  },
  toastDialog: { on: 'toast_dialog', view: lazy(() => import('./overlays/ToastDialog')) },
  DialogSignAgree: {
    when: () => rootStore.joinApply?.videoSignAgreeVisible,
    cancel: () => rootStore.joinApply.hideVideoSignAgree(),
    view: lazy(() => import('./overlays/DialogSignAgree')),
  },
  DialogAIStadiumSignAgree: {
    when: () => rootStore.stadiumManagerAiSign?.visible,
    view: lazy(() => import('./overlays/DialogAIStadiumSignAgree')),
  },
  HomeLoading: { view: HomeLoading },
  HomeImageAd: { on: 'HomeImageAd', view: lazy(() => import('./overlays/HomeImageAdView')) },
  HomeTextAd: { on: 'HomeTextAd', view: lazy(() => import('./overlays/HomeTextAdView')) },
  payDialog: {
    when: () => rootStore.payDialog?.visible,
    cancel: () => rootStore.payDialog.hide(),
    view: lazy(() => import('./overlays/PayDialog')),
  },
  TradeCondition: {
    when: () => rootStore.trade?.isShow,
    cancel: () => rootStore.trade.hide(),
    view: lazy(() => import('./overlays/TradeCondition')),
  },
  pushSwitchClosedTip: {
    when: () => rootStore.config.isShowPushCloseTipView,
    view: lazy(() => import('./overlays/PushSwitchClosedTipView')),
  },
  EnvBadge: { view: EnvBadge },
  envSwitch: { when: () => rootStore.env.switchVisible, view: lazy(() => import('./system/EnvSwitch')) },
  upgrade: { on: 'app_upgrade_dialog', view: lazy(() => import('./system/UpgradeDialog')) },
  DownloadProgress: {
    when: () => rootStore.device.downloading,
    view: lazy(() => import('./system/DownloadProgress')),
  },
  RobotOpenedDialog: {
    when: () => rootStore.ai?.KoRobotOpenSuccessVisible,
    view: lazy(() => import('./overlays/RobotOpenedDialog')),
  },
  PlayerManageIntroModal: {
    on: 'ai_player_manage_intro_modal',
    cancel: () => {},
    view: lazy(() => import('./overlays/PlayerManageIntroModal')),
  },
  DebugButton: { view: DebugButton },
  LogConsole: { on: 'console_log', view: lazy(() => import('./system/LogConsole')) },
};
