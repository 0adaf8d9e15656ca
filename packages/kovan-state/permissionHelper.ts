import { device } from 'kovan-platform/device';
import { type PermissionKind, permissions } from 'kovan-platform/permissions';
import { eventBus } from 'kovan-util/eventBus';
import type { Navigator } from './navigator';
import { rootStore } from './rootStore';

const names: Record<PermissionKind, string> = {
  camera: '相机',
  microphone: '麦克风',
  storage: '存储',
  photo: '相册',
  contact: '通讯录',
  location: '定位',
  notification: '通知',
};

/** Names of the permissions in an iPhone's settings, where they differ from `names`. */
const iosNames: Partial<typeof names> = { storage: '照片', photo: '照片', location: '位置' };

function refusalText(kind: PermissionKind) {
  if (device.os !== 'ios')
    return `未获取此设备${names[kind]}权限，此应用程序无法正常工作。打开设置页面以修改应用权限。`;
  const name = iosNames[kind] ?? names[kind];
  return `未获取${name}权限。请在“设置 - 场馆管家”中打开“${name}”。`;
}

/**
 * A system permission. `check` and `request` never reject: they resolve to true if it is granted, and
 * otherwise to false.
 */
class Permission {
  #back: Navigator | undefined;
  #backEnabled = false;

  constructor(
    readonly kind: PermissionKind,
    private callback?: () => void,
  ) {}

  setNavigation(navigation: Navigator) {
    this.#back = navigation;
    return this;
  }

  /** Makes the screen close if its next request is denied, once the user has dismissed the explanation. */
  enableBack() {
    this.#backEnabled = true;
    return this;
  }

  async check(): Promise<boolean> {
    return (await permissions.check(this.kind).catch(() => 'denied')) === 'granted';
  }

  async request(): Promise<boolean> {
    const state = await permissions.request(this.kind).catch(() => 'undetermined');
    if (state === 'granted') {
      this.callback?.();
      eventBus.emit(`granted.${this.kind}`);
    }
    if (state === 'denied' || state === 'blocked') this.#explain();
    return state === 'granted';
  }

  #explain() {
    rootStore.alertRepeat?.confirm({
      title: '提示',
      contentText: refusalText(this.kind),
      withHideMask: false,
      cancelText: '我知道了',
      confirmText: '去设置',
      cancelCallback: () => {
        // Only close the screen that called `enableBack`: this request may come from another one.
        if (this.#backEnabled && this.#back?.isFocused()) this.#back.goBack();
        this.#backEnabled = false;
      },
      callback: (close: () => void) => {
        close();
        permissions.openSettings().catch(() => {});
      },
    });
  }
}

class NotificationPermission extends Permission {
  /** Asks for the permission if the system still allows that. Calls `callback` if notifications are off. */
  async requestWithNotifyComponent(callback?: () => void) {
    const state = await permissions.request(this.kind).catch(() => 'undetermined');
    if (state !== 'granted') callback?.();
  }

  goToSettings = () => permissions.openSettings();
}

/** Several permissions, requested one after the other until one is denied. */
class PermissionGroup {
  constructor(private members: Permission[]) {}

  setNavigation(navigation: Navigator) {
    for (const member of this.members) member.setNavigation(navigation);
    return this;
  }

  enableBack() {
    for (const member of this.members) member.enableBack();
    return this;
  }

  async #all(ask: (member: Permission) => Promise<boolean>) {
    for (const member of this.members) if (!(await ask(member))) return false;
    return true;
  }

  check = () => this.#all((member) => member.check());
  request = () => this.#all((member) => member.request());
}

const camera = new Permission('camera');
const microphone = new Permission('microphone');

export const permissionHelper = {
  camera,
  microphone,
  video: new PermissionGroup([camera, microphone]),
  photo: new Permission('photo'),
  storage: new Permission('storage'),
  contact: new Permission('contact'),
  location: new Permission('location'),
  notification: new NotificationPermission('notification'),
};
