import { type RouteName, setRouteRegistry } from 'kovan-state/routes';
import { permissions } from '../../sandbox/data/permissions';
import { openings } from '../../sandbox/openings';
import { linking } from './links';
import { workRoutes } from './workRoutes';

const routes = Object.entries(workRoutes);

test('staff can be given every permission that a screen asks for: else sandbox/data/permissions.ts lacks it', () => {
  const given = permissions.map(({ key }) => key);
  const asked = routes.flatMap(([, { guard, key }]) => (guard && key ? key.split(',') : []));
  expect(asked.filter((key) => !given.includes(key))).toEqual([]);
});

test('what a screen needs is known to the test that opens them all: else sandbox/openings.ts lacks it', () => {
  const unknown = routes.filter(([name, { needs }]) => needs && !openings[name as RouteName]);
  expect(unknown.map(([name]) => name)).toEqual([]);
});

const beneath = 'under=/UsersList';
const nothing = () => {};

test.each<[RouteName, object, query: string]>([
  ['ManageRecordAdd', { roleId: '1' }, 'roleId=1'],
  ['StudentAdd', { coach: undefined }, ''],
  ['StudentAdd', { coach: { id: 801 } }, beneath],
  [
    'StadiumInfoSettingUserAddFromContact',
    { title: '导入通讯录球友', importPlayerFromGuide: true, setIsImportedPlayer: nothing },
    'title=导入通讯录球友&importPlayerFromGuide=true',
  ],
  ['StadiumInfoSettingUser', { multiMarkToVip: true }, 'multiMarkToVip=true'],
  ['StadiumInfoSettingUser', { checkbox: true, pushCallback: nothing }, beneath],
  ['StadiumInfoSettingVip', { checkbox: true, pushCallback: nothing }, beneath],
  ['ActivityCreatePage', { activityType: 2, title: '我要发起挑战' }, 'activityType=2&title=我要发起挑战'],
  ['ActivityDetailPage', { activityId: 7 }, 'activityId=7'],
  ['Bill', { from_source: 'bill' }, 'from_source=bill'],
  ['UsersEdit', { account_id: 5, title: '编辑子账号' }, 'account_id=5&title=编辑子账号'],
])('a reload of %s with %j', (name, params, query) => {
  setRouteRegistry(workRoutes);
  const routes = [{ name: 'HomeTab' }, { name: 'UsersList' }, { name, params }];
  const [path, kept = ''] = decodeURIComponent(linking.getPathFromState!({ routes }, undefined)).split('?');
  expect([path, kept]).toEqual([`/${name}`, query]);
});
