import { PlatformError, unsupported } from '../error';
import { native } from '../native';
import type { Push } from './types';

const NAME = 'UMPushModule';
const appDelegate = 'AppDelegate';
const sdk = () => native.get(NAME, '消息推送');

export const iosPush: Push = {
  /** Does nothing: on iOS, `token` starts the service. */
  async register() {},
  token: () =>
    new Promise((resolve, reject) => {
      sdk().setUmengSDK((token: string) =>
        token ? resolve(token) : reject(new PlatformError('推送服务尚未就绪')),
      );
    }),
  async setAlias(alias) {
    await sdk().addAlias(alias);
  },
  async removeAlias(alias) {
    if (!sdk().deleteAlias) throw unsupported('当前安装的应用不支持推送别名');
    await sdk().deleteAlias(alias);
  },
  contentOf: (message) => message,
  onReceive: (handle) => native.listen(NAME, 'receiveUmengNotificationCallBack', handle),
  onOpen: (handle) => native.listen(NAME, 'openUmengNotificationCallBack', handle),
  async launchMessage() {
    if (!native.has(appDelegate)) return undefined;
    return (await native.get(appDelegate, '消息推送').getLastNotificationData()) ?? undefined;
  },
};
