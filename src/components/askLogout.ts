import { rootStore } from 'kovan-state/rootStore';

export const askLogout = () =>
  rootStore.alert.tapConfirmBase({
    title: '您确定要登出吗？',
    danger: true,
    callback: () => rootStore.user.logout(),
  });
