import { page } from '@/components/page';

/** The venue's players, as one list and one by one. */
export const userManageRoutes = {
  StadiumInfoSettingUserInfo: page(() => import('./info/PlayerInfoPage'), '用户信息', {
    guard: true,
    label: '用户管理 - 用户信息',
    step: true,
  }),
};
