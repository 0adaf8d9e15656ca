import { headerPart, page } from '@/components/screen/page';
import { underMembers } from '../underMembers';

const CardsAction = headerPart(() => import('../list/CardsAction'));

export const peopleRoutes = {
  StadiumInfoSettingVip: page(() => import('../list/MemberListPage'), '会员管理', {
    guard: true,
    header: { right: <CardsAction /> },
  }),
  StadiumInfoSettingVipAdd: page(() => import('./MemberFormPage'), '添加会员', {
    ...underMembers('添加会员'),
    unkept: 'item',
  }),
  StadiumInfoSettingVipInfo: page(() => import('./MemberPage'), '会员信息', {
    ...underMembers('会员信息'),
    step: true,
  }),
  StadiumInfoSettingVipAddTradeLog: page(() => import('./SpendingPage'), '添加线下消费记录', {
    ...underMembers('添加账单记录'),
    step: true,
  }),
  StadiumInfoSettingVipEditStadiumBalance: page(() => import('./BalancePage'), '编辑余额', {
    ...underMembers('编辑余额'),
    needs: 'card_id',
  }),
};
