import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signedIn, useSandbox } from '../../../sandbox/testing';
import { PlayerList } from './PlayerList';
import { nameOfPlayer } from './PlayerName';

const sandbox = useSandbox();
assembleStores();

it.each([
  [{ username: '小雨', name: '陈雨', remark_name: '周五的陈老师' }, '周五的陈老师'],
  [{ username: '小雨', name: '小雨', remark_name: '周五的陈老师' }, '周五的陈老师'],
  [{ username: '小雨', name: '陈雨' }, '小雨'],
  [{ username: '', name: '陈雨' }, '陈雨'],
  [{ mobile: '13800138000' }, '用户8000'],
])('%j is called %s', (player, name) => expect(nameOfPlayer(player)).toBe(name));

describe('the application of a venue', () => {
  const told = () =>
    sandbox()
      .sent('stadium-vip/sure-add-info')
      .map(({ params }) => params.status);

  async function loaded(more: Partial<Pick<PlayerList, 'search' | 'user_type'>>, isDone: boolean) {
    signedIn(sandbox(), 2);
    rootStore.stadium.setInfo({ ...sandbox().world.venue(103) } as never);
    rootStore.addStore('applyProgress', { userIsSetting: isDone, fetchList() {}, setStore() {} } as never);
    const list = Object.assign(new PlayerList(), more);
    list.take((await list.load(1)).data);
    return list;
  }

  it.each([
    ['a search that finds nobody', { search: '没有此人' }, true],
    ['a filter that leaves nobody', { user_type: 1 }, true],
    ['players, which it knew of', {}, true],
    ['players, before the step was taken', {}, false],
  ])('hears nothing on the way back after %s', async (_, more, isDone) => {
    await (await loaded(more, isDone)).onSureAdd(true);
    expect(told()).toEqual([]);
  });

  it('hears on the way back that all players have gone', async () => {
    sandbox().reply('user/list-info', () => ({ total: 3, vip_count: 3, user_count: 0, data: [] }));
    await (await loaded({}, true)).onSureAdd(true);
    expect(told()).toEqual(['2']);
  });

  it('hears of all players, whatever the list shows', async () => {
    const list = await loaded({ search: '没有此人', user_type: 1 }, false);
    expect([list.total, (await list.countEverybody()).total]).toEqual([0, 6]);
    await list.onSureAdd();
    expect(told()).toEqual(['1']);
  });
});
