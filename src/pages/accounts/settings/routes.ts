import { saveHeader } from '@/components/fieldEditor/saveHeader';
import { page } from '@/components/screen/page';
import type { RealnameCallbacks } from './RealnamePage';

export const settingRoutes = {
  Setting: page(() => import('./SettingPage'), '设置'),
  BillSetting: page(() => import('./BillSettingPage'), '订单通知'),
  UpdatePassword: page(() => import('./UpdatePasswordPage'), '修改密码'),
  Nickname: page<{ callback?: (name: string) => unknown }>(() => import('./NicknamePage'), '设置昵称', {
    header: saveHeader,
  }),
  SettingUserInfo: page(() => import('./UserInfoPage'), '完善信息'),
  Realname: page<RealnameCallbacks>(() => import('./RealnamePage'), '实名认证'),
};
