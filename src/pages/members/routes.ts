import { page } from '@/components/page';

export const memberRoutes = {
  BlockVipPick: page(() => import('./BlockVipPickPage'), '选择会员卡', { step: true, light: true }),
};
