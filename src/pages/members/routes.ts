import { page } from '@/components/page';
import { batchRoutes } from './import/routes';

export const memberRoutes = {
  BlockVipPick: page(() => import('./BlockVipPickPage'), '选择会员卡', { step: true, light: true }),
  UserCardSetting: page(() => import('./UserCardSettingPage'), '会员卡设置', { guard: true }),

  // Members

  // Several members at once
  ...batchRoutes,

  // The kinds of card

  // A member's cards
  StadiumInfoSettingVipCardDetail: page(() => import('./cards/CardDetailPage'), '会员卡详情', {
    guard: true,
    step: true,
  }),
};
