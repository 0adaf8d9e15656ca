import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';

export const askLogout = () =>
  confirm({
    title: '您确定要登出吗？',
    danger: true,
    callback: () => rootStore.user.logout(),
  });
