import { rootStore } from 'kovan-state/rootStore';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { findVenue, switchInPlace } from './switchVenue';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumDetail, ground } = rootStore;

const failure = { code: 500, message: '服务器忙' };

/** Sends a request and holds back its response until the returned function is called. Later requests pass. */
async function holdResponse(path: string, sendRequest: () => Promise<unknown>) {
  const release = sandbox().holdReplies(path);
  const answer = sendRequest().catch((cause) => cause);
  await settled();
  sandbox().holdReplies(path)();
  return () => {
    release();
    return answer;
  };
}

async function enterVenue(venueId = 101) {
  signInAs(sandbox(), 1);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(venueId);
  await settled();
}

test('making a venue current loads everything that belongs to it', async () => {
  await enterVenue();
  expect(stadium.info).toMatchObject({ id: 101, role_id: 2, is_online: true, setting: { kiko_robot: 1 } });
  expect(stadium.name).toBe('飞羽智能羽毛球馆');
  expect(ground.list.data).toHaveLength(10);
  expect(stadium.agreements.length * stadium.rules.length).toBeGreaterThan(0);
  expect(stadium.disableBusinessTimeArr).toHaveLength(1);
  expect(stadium.business_date).toEqual({ clock_start: 0, clock_end: 0 });
  expect(sandbox().sent('stadium/info')).toHaveLength(1);
});

test('the stores stadium and stadiumDetail share the same detail record', async () => {
  await enterVenue();
  expect(stadiumDetail.info).toBe(stadium.info.detail);
  stadiumDetail.setInfo({ ...stadiumDetail.info, guide_stage: 3 });
  expect(stadium.info.detail?.guide_stage).toBe(3);
  stadium.setInfo();
  expect(stadiumDetail.info).toEqual({});
});

test('no data of the previous venue remains, even if the new one loads incompletely', async () => {
  await enterVenue();
  for (const path of ['stadium-ground/list', 'agreement/list', 'stadium-ground/not-business-time'])
    sandbox().reply(path, failure);
  await stadium.fetchStadiumInfo(102);
  await settled();
  expect(stadium.info.id).toBe(102);
  expect([ground.list.data, stadium.agreements, stadium.rules, stadium.disableBusinessTimeArr]).toEqual([
    [],
    [],
    [],
    [],
  ]);
});

test('late responses for the previous venue are dropped', async () => {
  await enterVenue();
  const late = await holdResponse('stadium-ground/list', () => ground.fetchList());
  await stadium.fetchStadiumInfo(102);
  await settled();
  expect(await late()).toMatchObject({ stale: true, message: '' });
  expect(ground.list.data.map(({ stadium_id }) => stadium_id)).toEqual(Array(6).fill(102));
});

test('of two venues tapped in a row the second one wins, whichever response comes first', async () => {
  await enterVenue();
  const late = await holdResponse('stadium/info', () => stadium.fetchStadiumInfo(102));
  await stadium.fetchStadiumInfo(101);
  expect(await late()).toMatchObject({ stale: true });
  expect(stadium.info.id).toBe(101);
});

test.each([
  ['has loaded', true],
  ['is still loading', false],
])('returning to the home screen restores its own venue when another one %s', async (_, hasLoaded) => {
  await enterVenue();
  const { homeTab, user } = rootStore;
  const home = { name: 'HomeTab', key: 'home' };
  const above = { name: 'WechatStadiumManagePage', key: 'above' };
  homeTab.restoreHomeVenue(home, { routes: [home, above] });
  const late = await holdResponse('stadium/info', () => stadium.fetchStadiumInfo(102));
  user.setRoleId(7);
  if (hasLoaded) await late();
  sandbox().reply('stadium/info', failure);
  homeTab.restoreHomeVenue(above, { routes: [home] });
  expect([stadium.info.id, user.role_id]).toEqual([101, 2]);
  await late();
  await settled();
  expect([stadium.info.id, ground.list.data.length]).toEqual([101, 10]);
});

test('returning to the home screen before another venue was checked keeps the current one', async () => {
  await enterVenue();
  const { homeTab, nav } = rootStore;
  const [home, above] = [
    { name: 'HomeTab', key: 'home' },
    { name: 'IntroIndexUnEntryPage', key: 'above' },
  ];
  nav.setRootState({ routes: [home, above] });
  homeTab.restoreHomeVenue(home, { routes: [home, above] });
  const release = sandbox().holdReplies('banner/maintenance');
  const hasSwitched = switchInPlace(findVenue(102)!);
  await settled();
  nav.setRootState({ routes: [home] });
  homeTab.restoreHomeVenue(above, { routes: [home] });
  release();
  expect(await hasSwitched).toBe(false);
  await settled();
  expect(stadium.info.id).toBe(101);
});

test('keeps the current venue if another one cannot be loaded', async () => {
  await enterVenue();
  sandbox().reply('stadium/info', failure);
  await expect(stadium.fetchStadiumInfo(102)).rejects.toThrow('服务器忙');
  expect(stadium.info.id).toBe(101);
  expect(ground.list.data).toHaveLength(10);
  await expect(stadium.fetchStadiumInfo(0, {})).rejects.toThrow('无场馆信息');
});

test('a response that arrives after the sign-out makes no venue current', async () => {
  await enterVenue();
  const late = await holdResponse('stadium/list', () => stadium.fetchList());
  rootStore.user.setInfo({});
  stadium.resetUser();
  expect(await late()).toMatchObject({ stale: true });
  expect([stadium.info, stadium.list.data]).toEqual([{}, []]);
});

test('reloading a venue after a change keeps its record complete', async () => {
  await enterVenue(102);
  sandbox().world.venue(102)!.manager_name = '新馆长';
  await stadium.fetchStadiumPureInfo(102, stadium.info);
  expect(stadium.info).toMatchObject({ manager_name: '新馆长', setting: { join_talk: 1 }, is_online: true });
  expect(stadium.ori_business_time).toMatchObject([{ from: 8, to: 22 }]);
});

test('a changed field shows in the current venue and in the list at once', async () => {
  await enterVenue();
  stadium.updateAttr({ description: '今日闭馆' });
  expect([stadium.info.description, stadium.list.data[0]?.description]).toEqual(['今日闭馆', '今日闭馆']);
  expect(stadium.list.data[1]?.description).toBeUndefined();
});

describe('the last venue', () => {
  it('is chosen when the list is loaded, or else the first one', async () => {
    await enterVenue(102);
    stadium.setInfo();
    await stadium.fetchList();
    expect(stadium.info.id).toBe(102);
    await stadium.reset();
    await stadium.fetchList();
    expect(stadium.info.id).toBe(101);
  });

  it.each([
    [5, 7, 'staff'],
    [5, 9, 'manager'],
    [5, null, 'manager'],
    ['re_5', null, 'applying'],
    [6, 2, undefined],
    [null, 2, undefined],
  ])('is remembered with its role: %p, %p', async (id, role, name) => {
    signInAs(sandbox(), 1);
    stadium.setList([
      { id: 5, role_id: 2, store_id: 5, name: 'manager' },
      { id: 5, role_id: 7, store_id: 5, name: 'staff' },
      { store_id: 're_5', name: 'applying' },
    ]);
    await storage.set(stadium.getKey('latestStadiumId'), id);
    await storage.set(stadium.getKey('latestStadiumRoleId'), role);
    expect((await stadium.findStadiumByCache())?.name).toBe(name);
  });
});

test('reports the decision on an application when the app returns to the foreground', async () => {
  const checkFailed = jest.spyOn(rootStore.applyCheck, 'checkFailed').mockResolvedValue();
  await enterVenue(102);
  stadium.refreshWith();
  stadium.updateAttr({ apply_status: 1 });
  sandbox().world.venue(102)!.apply_status = 3;
  stadium.refreshWith();
  await settled();
  expect(stadium.info.apply_status).toBe(3);
  expect(checkFailed).toHaveBeenCalledTimes(1);
  expect(sandbox().sent('stadium/info')).toHaveLength(2);
  checkFailed.mockRestore();
});
