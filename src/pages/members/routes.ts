import { rootStore } from 'kovan-state/rootStore';
import { page } from '@/components/screen/page';
import type { MemberSalesParams } from '../orders/sales/MemberSalesPage';
import type { BlockVipPickParams } from './BlockVipPickPage';
import { heldCardRoutes } from './cards/routes';
import { batchRoutes } from './import/routes';
import type { KindFormParams } from './kinds/KindFormPage';
import { peopleRoutes } from './member/routes';
import { underMembers } from './underMembers';

/** The agreement on the money of members' cards comes before their sale. */
async function unlessAgreed() {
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
    instead: unlessAgreed,
  }),

  // Members
  ...peopleRoutes,

  // Several members at once
  ...batchRoutes,

  // The kinds of card
  StadiumInfoSettingVipCard: page(
    () => import('./kinds/KindListPage'),
    '会员卡设置',
    underMembers('会员卡设置'),
  ),
  StadiumInfoSettingVipCardAdd: page<KindFormParams>(() => import('./kinds/KindFormPage'), '新增会员卡', {
    ...underMembers('添加会员卡'),
    unkept: 'kind',
    header: { gesturesEnabled: false },
  }),
  MoneyManageAgree: page(() => import('./kinds/MoneyAgreePage'), '消费者会员卡金额管理协议', { guard: true }),

  StadiumInfoSettingVipInfoRechargeList: page<MemberSalesParams>(
    () => import('../orders/sales/MemberSalesPage'),
    '会员卡销售订单',
    { ...underMembers('会员卡销售订单'), step: true },
  ),

  // A member's cards
  ...heldCardRoutes,
};
