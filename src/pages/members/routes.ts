import { page } from '@/components/page';
import { heldCardRoutes } from './cards/routes';
import { batchRoutes } from './import/routes';
import { peopleRoutes } from './member/routes';

export const memberRoutes = {
  BlockVipPick: page(() => import('./BlockVipPickPage'), '选择会员卡', { step: true, light: true }),
  UserCardSetting: page(() => import('./UserCardSettingPage'), '会员卡设置', { guard: true }),

  // Members
  ...peopleRoutes,

  // Several members at once
  ...batchRoutes,

  // The kinds of card
  StadiumInfoSettingVipCard: page(() => import('./kinds/KindListPage'), '会员卡设置', {
    label: '会员管理 - 会员卡设置',
    guard: true,
  }),
  StadiumInfoSettingVipCardAdd: page(() => import('./kinds/KindFormPage'), '新增会员卡', {
    label: '会员管理 - 添加会员卡',
    guard: true,
    header: { gesturesEnabled: false },
  }),
  MoneyManageAgree: page(() => import('./kinds/MoneyAgreePage'), '消费者会员卡金额管理协议', { guard: true }),

  StadiumInfoSettingVipInfoRechargeList: page(
    () => import('../orders/sales/MemberSalesPage'),
    '会员卡销售订单',
    { guard: true, step: true, label: '会员管理 - 会员卡销售订单' },
  ),

  // A member's cards
  ...heldCardRoutes,
};
