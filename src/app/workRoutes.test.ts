import { type RouteName, setRouteRegistry } from 'kovan-state/routes';
import { permissions } from '../../sandbox/data/permissions';
import { screenParams } from '../../sandbox/openings';
import { linking } from './links';
import { workRoutes } from './workRoutes';

const routes = Object.entries(workRoutes);

test('sandbox/data/permissions.ts has every permission that a screen requires', () => {
  const availableKeys = permissions.map(({ key }) => key);
  const requiredKeys = routes.flatMap(([, { guard, key }]) => (guard && key ? key.split(',') : []));
  expect(requiredKeys.filter((key) => !availableKeys.includes(key))).toEqual([]);
});

test('sandbox/openings.ts has parameters for every screen that needs them', () => {
  const unknown = routes.filter(([name, { needs }]) => needs && !screenParams[name as RouteName]);
  expect(unknown.map(([name]) => name)).toEqual([]);
});

const screenBeneath = 'under=/UsersList';
const noop = () => {};

test.each<[RouteName, object, query: string]>([
  ['ManageRecordAdd', { roleId: '1' }, 'roleId=1'],
  ['StudentAdd', { coach: undefined }, ''],
  ['StudentAdd', { coach: { id: 801 } }, screenBeneath],
  [
    'StadiumInfoSettingUserAddFromContact',
    { title: '导入通讯录球友', importPlayerFromGuide: true, setIsImportedPlayer: noop },
    'title=导入通讯录球友&importPlayerFromGuide=true',
  ],
  ['StadiumInfoSettingUser', { multiMarkToVip: true }, 'multiMarkToVip=true'],
  ['StadiumInfoSettingUser', { checkbox: true, pushCallback: noop }, screenBeneath],
  ['StadiumInfoSettingVip', { checkbox: true, pushCallback: noop }, screenBeneath],
  ['ActivityCreatePage', { activityType: 2, title: '我要发起挑战' }, 'activityType=2&title=我要发起挑战'],
  ['ActivityDetailPage', { activityId: 7 }, 'activityId=7'],
  ['Bill', { from_source: 'bill' }, 'from_source=bill'],
  ['UsersEdit', { account_id: 5, title: '编辑子账号' }, 'account_id=5&title=编辑子账号'],
])('the URL of %s with %j contains what a reload needs', (name, params, query) => {
  setRouteRegistry(workRoutes);
  const routes = [{ name: 'HomeTab' }, { name: 'UsersList' }, { name, params }];
  const [path, keptQuery = ''] = decodeURIComponent(linking.getPathFromState!({ routes }, undefined)).split(
    '?',
  );
  expect([path, keptQuery]).toEqual([`/${name}`, query]);
});
