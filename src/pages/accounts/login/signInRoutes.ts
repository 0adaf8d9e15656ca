import { page, screen } from '@/components/screen/page';
import LoginPage from './LoginPage';

export const signInRoutes = {
  // Imported statically, so that a user who isn't signed in doesn't have to wait for a second bundle.
  Login: screen(LoginPage, null, {
    label: '登录',
    public: true,
    step: true,
    stores: 'none',
    header: { gesturesEnabled: false },
  }),
  WechatLoginBind: page(() => import('./WechatBindPage'), null, { public: true, step: true, stores: 'home' }),
};
