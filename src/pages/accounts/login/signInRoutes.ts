import { page, screen } from '@/components/screen/page';
import LoginPage from './LoginPage';

export const signInRoutes = {
  // Part of the first bundle: whoever isn't signed in waits for nothing else.
  Login: screen(LoginPage, null, {
    label: '登录',
    public: true,
    step: true,
    stores: 'none',
    header: { gesturesEnabled: false },
  }),
  WechatLoginBind: page(() => import('./WechatBindPage'), null, { public: true, step: true, stores: 'home' }),
};
