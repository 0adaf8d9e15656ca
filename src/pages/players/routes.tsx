import type { PeopleListParams } from '@/components/people/PushBar';
import { headerPart, page } from '@/components/screen/page';
import type { VenuePlayer } from '@/stores/people/playerTypes';
import type { ImportParams } from './ImportPage';
import type { ResultParams } from './ImportResultPage';
import type { PlayerInfoParams } from './info/PlayerInfoPage';
import type { PlayerListParams } from './PlayerListPage';

const GroupAction = headerPart(() => import('./GroupAction'));

const list = { guard: true, label: '用户管理' };
const subpageOptions = (name: string) => ({ guard: true, label: `用户管理 - ${name}` });

/** Routes for the venue's players: the list, a single player, and the import. */
export const userManageRoutes = {
  StadiumInfoSettingUser: page<PlayerListParams>(() => import('./PlayerListPage'), '场馆球友', {
    ...list,
    address: ['multiMarkToVip', 'importPlayerFromGuide'],
    unkept: 'checkbox',
    header: { fixedTitle: true, right: <GroupAction /> },
  }),
  StadiumInfoSettingUserGuide: page<PeopleListParams<VenuePlayer>>(
    () => import('./GuidedPickerPage'),
    '用户管理',
    { ...list, step: true },
  ),
  StadiumInfoSettingUserInfo: page<PlayerInfoParams>(() => import('./info/PlayerInfoPage'), '用户信息', {
    ...subpageOptions('用户信息'),
    step: true,
  }),
  ManualGroupPage: page(() => import('./ManualGroupPage'), '手动组局', subpageOptions('手动组局')),

  StadiumInfoSettingUserAddFromContact: page<ImportParams>(() => import('./ImportPage'), '从通讯录添加', {
    ...subpageOptions('从通讯录添加'),
    address: ['importPlayerFromGuide'],
  }),
  StadiumInfoSettingUserAddFromContactResult: page<ResultParams>(
    () => import('./ImportResultPage'),
    '场馆球友',
    {
      ...subpageOptions('从通讯录添加'),
      step: true,
    },
  ),
};
