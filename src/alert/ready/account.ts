import type { AskOptions } from 'kovan-state/AlertBase';
import { rootStore } from 'kovan-state/rootStore';
import type { ReadyDialogs } from './types';

export const accountDialogs = {
  tapLogout: (message?: string) => ({
    isAlert: true,
    title: message || '此帐号已在其他地方登录',
    callback: () => rootStore.user.logout(),
  }),
  tapBack: (options: AskOptions = {}): AskOptions => ({
    title: '返回后将不会保存本次编辑的数据，您确定返回吗？',
    danger: true,
    ...options,
  }),
} satisfies ReadyDialogs;
