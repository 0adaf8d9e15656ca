import { headerPart, page } from '@/components/page';

const CardsAction = headerPart(() => import('../list/CardsAction'));

const part = (name: string) => ({ guard: true, label: `会员管理 - ${name}` });

export const peopleRoutes = {
  StadiumInfoSettingVip: page(() => import('../list/MemberListPage'), '会员管理', {
    guard: true,
    header: { right: <CardsAction /> },
  }),
  StadiumInfoSettingVipAdd: page(() => import('./MemberFormPage'), '添加会员', part('添加会员')),
  StadiumInfoSettingVipInfo: page(() => import('./MemberPage'), '会员信息', {
    ...part('会员信息'),
    step: true,
  }),
  StadiumInfoSettingVipAddTradeLog: page(() => import('./SpendingPage'), '添加线下消费记录', {
    ...part('添加账单记录'),
    step: true,
  }),
  StadiumInfoSettingVipEditStadiumBalance: page(() => import('./BalancePage'), '编辑余额', {
    ...part('编辑余额'),
    step: true,
  }),
};
