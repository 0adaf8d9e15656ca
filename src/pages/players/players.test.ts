import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';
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
])('the player %j is shown as %s', (player, name) => expect(nameOfPlayer(player)).toBe(name));

describe('while a venue is being set up, the player list', () => {
  const reportedStatuses = () =>
    sandbox()
      .sent('stadium-vip/sure-add-info')
      .map(({ params }) => params.status);

  async function loadList(more: Partial<Pick<PlayerList, 'search' | 'user_type'>>, wasReported: boolean) {
    signInAs(sandbox(), 2);
    rootStore.stadium.setInfo({ ...sandbox().world.venue(103) } as never);
    rootStore.addStore('applyProgress', {
      userIsSetting: wasReported,
      fetchList() {},
      setStore() {},
    } as never);
    const list = Object.assign(new PlayerList(), more);
    list.take((await list.load(1)).data);
    return list;
  }

  it.each([
    ['a search without results', { search: '没有此人' }, true],
    ['a filter without results', { user_type: 1 }, true],
    ['players that were reported before', {}, true],
    ['players that were never reported', {}, false],
  ])('reports nothing to the servers when it closes with %s', async (_, more, isReported) => {
    await (await loadList(more, isReported)).onSureAdd(true);
    expect(reportedStatuses()).toEqual([]);
  });

  it('reports when it closes that no players are left', async () => {
    sandbox().reply('user/list-info', () => ({ total: 3, vip_count: 3, user_count: 0, data: [] }));
    await (await loadList({}, true)).onSureAdd(true);
    expect(reportedStatuses()).toEqual(['2']);
  });

  it('reports that there are players when the manager confirms, even if its search finds none', async () => {
    const list = await loadList({ search: '没有此人', user_type: 1 }, false);
    expect([list.total, (await list.countAllPlayers()).total]).toEqual([0, 6]);
    await list.onSureAdd();
    expect(reportedStatuses()).toEqual(['1']);
  });
});
