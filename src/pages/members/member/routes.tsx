import { headerPart, page } from '@/components/screen/page';
import type { MemberListParams } from '../list/MemberListPage';
import { memberPageOptions } from '../memberPageOptions';
import type { BalanceParams } from './BalancePage';
import type { MemberFormParams } from './MemberFormPage';
import type { MemberParams } from './MemberPage';
import type { SpendingParams } from './SpendingPage';

const CardsAction = headerPart(() => import('../list/CardsAction'));

export const peopleRoutes = {
  StadiumInfoSettingVip: page<MemberListParams>(() => import('../list/MemberListPage'), '会员管理', {
    guard: true,
    unkept: 'checkbox',
    header: { right: <CardsAction /> },
  }),
  StadiumInfoSettingVipAdd: page<MemberFormParams>(() => import('./MemberFormPage'), '添加会员', {
    ...memberPageOptions('添加会员'),
    unkept: 'item',
  }),
  StadiumInfoSettingVipInfo: page<MemberParams>(() => import('./MemberPage'), '会员信息', {
    ...memberPageOptions('会员信息'),
    step: true,
  }),
  StadiumInfoSettingVipAddTradeLog: page<SpendingParams>(() => import('./SpendingPage'), '添加线下消费记录', {
    ...memberPageOptions('添加账单记录'),
    step: true,
  }),
  StadiumInfoSettingVipEditStadiumBalance: page<BalanceParams>(() => import('./BalancePage'), '编辑余额', {
    ...memberPageOptions('编辑余额'),
    needs: 'card_id',
    address: ['user_id'],
  }),
};
