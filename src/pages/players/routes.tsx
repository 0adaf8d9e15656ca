import { headerPart, page } from '@/components/screen/page';

const GroupAction = headerPart(() => import('./GroupAction'));

const list = { guard: true, label: '用户管理' };
const underList = (name: string) => ({ guard: true, label: `用户管理 - ${name}` });

/** The venue's players, as one list and one by one. */
export const userManageRoutes = {
  StadiumInfoSettingUser: page(() => import('./PlayerListPage'), '场馆球友', {
    ...list,
    header: { fixedTitle: true, right: <GroupAction /> },
  }),
  StadiumInfoSettingUserGuide: page(() => import('./GuidedPickerPage'), '用户管理', { ...list, step: true }),
  StadiumInfoSettingUserInfo: page(() => import('./info/PlayerInfoPage'), '用户信息', {
    ...underList('用户信息'),
    step: true,
  }),
  ManualGroupPage: page(() => import('./ManualGroupPage'), '手动组局', underList('手动组局')),

  StadiumInfoSettingUserAddFromContact: page(() => import('./ImportPage'), '从通讯录添加', {
    ...underList('从通讯录添加'),
    address: ['title'],
  }),
  StadiumInfoSettingUserAddFromContactResult: page(() => import('./ImportResultPage'), '场馆球友', {
    ...underList('从通讯录添加'),
    step: true,
  }),
};
