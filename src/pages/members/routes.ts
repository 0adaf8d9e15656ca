import { rootStore } from 'kovan-state/rootStore';
import { page } from '@/components/screen/page';
import type { MemberSalesParams } from '../orders/sales/MemberSalesPage';
import type { BlockVipPickParams } from './BlockVipPickPage';
import { memberCardRoutes } from './cards/routes';
import { batchRoutes } from './import/routes';
import type { KindFormParams } from './kinds/KindFormPage';
import { peopleRoutes } from './member/routes';
import { memberPageOptions } from './memberPageOptions';

/**
 * Resolves to the route of the agreement on managing the money on members' cards, or `undefined` once the
 * venue has accepted it.
 */
async function agreementIfNeeded() {
  await rootStore.boot.loadStores('all');
  return (await rootStore.stadiumVipSetting.getAgree()) ? undefined : 'MoneyManageAgree';
}

export const memberRoutes = {
  BlockVipPick: page<BlockVipPickParams>(() => import('./BlockVipPickPage'), '选择会员卡', {
    step: true,
    light: true,
  }),
  UserCardSetting: page(() => import('./UserCardSettingPage'), '会员卡设置', {
    guard: true,
    instead: agreementIfNeeded,
  }),

  // Members
  ...peopleRoutes,

  // Adding several members at once
  ...batchRoutes,

  // Kinds of card
  StadiumInfoSettingVipCard: page(
    () => import('./kinds/KindListPage'),
    '会员卡设置',
    memberPageOptions('会员卡设置'),
  ),
  StadiumInfoSettingVipCardAdd: page<KindFormParams>(() => import('./kinds/KindFormPage'), '新增会员卡', {
    ...memberPageOptions('添加会员卡'),
    unkept: 'kind',
    header: { gesturesEnabled: false },
  }),
  MoneyManageAgree: page(() => import('./kinds/MoneyAgreePage'), '消费者会员卡金额管理协议', { guard: true }),

  StadiumInfoSettingVipInfoRechargeList: page<MemberSalesParams>(
    () => import('../orders/sales/MemberSalesPage'),
    '会员卡销售订单',
    { ...memberPageOptions('会员卡销售订单'), step: true },
  ),

  // A member's cards
  ...memberCardRoutes,
};
