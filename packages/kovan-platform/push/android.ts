import { PlatformError, unsupported } from '../error';
import { native } from '../native';
import type { Push, PushMessage } from './types';

const NAME = 'RNMessagePush';
const ALIAS_TYPE = 'KOVAN';
const sdk = () => native.get(NAME, '消息推送');

/** Listens for push messages. The native module defines the names of its events as constants. */
function subscribe(name: 'DidReceiveMessage' | 'DidOpenMessage', handle: (message: PushMessage) => void) {
  const event = native.constant(NAME, name);
  return event ? native.listen(NAME, event, handle) : () => {};
}

const changeAlias = (operation: 'addAlias' | 'deleteAlias', alias: string) =>
  new Promise<void>((resolve, reject) => {
    if (!sdk()[operation]) throw unsupported('当前安装的应用不支持推送别名');
    sdk()[operation](alias, ALIAS_TYPE, (code: number, result: unknown) =>
      Number(code) === 200 ? resolve() : reject(new PlatformError(`推送别名设置失败：${result}`, code)),
    );
  });

export const androidPush: Push = {
  async register() {
    await sdk().startPushSdk();
  },
  token: () =>
    new Promise((resolve, reject) => {
      sdk().getDeviceToken((token: string) =>
        token ? resolve(token) : reject(new PlatformError('推送服务尚未就绪')),
      );
    }),
  setAlias: (alias) => changeAlias('addAlias', alias),
  removeAlias: (alias) => changeAlias('deleteAlias', alias),
  contentOf: ({ extra }) => extra,
  onReceive: (handle) => subscribe('DidReceiveMessage', handle),
  onOpen: (handle) => subscribe('DidOpenMessage', handle),
  launchMessage: async () => undefined,
};
