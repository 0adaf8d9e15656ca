import { page } from '@/components/page';

export const userRoutes = {
  UserProfile: page(() => import('./UserProfilePage'), '用户信息'),
  UpdatePassword: page(() => import('./UpdatePasswordPage'), '修改密码'),
};
