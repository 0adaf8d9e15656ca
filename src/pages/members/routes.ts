import { page } from '@/components/page';

export const memberRoutes = {
  BlockVipPick: page(() => import('./BlockVipPickPage'), '选择会员卡', { step: true, light: true }),
  UserCardSetting: page(() => import('./UserCardSettingPage'), '会员卡设置', { guard: true }),

  // Members

  // Several members at once

  // The kinds of card

  // A member's cards
};
