import { rootStore } from 'kovan-state/rootStore';
import { setTransport } from 'kovan-util/api';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { makeCurrent, oneSwitch, switchTo } from './switchVenue';

const sandbox = useSandbox();
assembleStores();
const { homeTab, stadium, user, nav } = rootStore;

async function atFirstVenue() {
  signedIn(sandbox());
  const [venue, other] = await stadium.fetchList(false);
  await makeCurrent(venue!);
  return { ...other!, role_id: 7 };
}

/** The same at its home, where the clock stands still. */
async function atHome() {
  const other = await atFirstVenue();
  await settled();
  nav.setRootState({ routes: [{ name: 'HomeTab', key: 'home' }] } as any);
  jest.useFakeTimers();
  return other;
}

it('keeps venue and role when the other one does not load', async () => {
  const other = await atFirstVenue();
  sandbox().reply('stadium/info', { code: 500, message: '服务器忙' });
  expect(await makeCurrent(other)).toBe(false);
  expect([stadium.info.id, user.role_id, told()]).toEqual([101, 2, '服务器忙']);
});

it('keeps the venue when the platform has closed its service for the other one', async () => {
  const other = await atFirstVenue();
  const open = jest.spyOn(nav, 'navigatePure').mockImplementation(() => {});
  sandbox().reply('banner/maintenance', { code: 200, data: { title: '系统维护' } });
  expect(await makeCurrent(other)).toBe(false);
  expect(open).toHaveBeenCalledWith('ServiceUnavailablePage', { data: { title: '系统维护' }, canBack: true });
  expect([stadium.info.id, user.role_id]).toEqual([101, 2]);
  open.mockRestore();
});

it('refuses a second choice while the first one runs', async () => {
  let end = () => {};
  const first = oneSwitch(() => new Promise<void>((resolve) => (end = resolve)));
  const second = jest.fn();
  await oneSwitch(second);
  expect([second.mock.calls.length, told()]).toEqual([0, '场馆切换中']);
  end();
  await first;
  await oneSwitch(second);
  expect(second).toHaveBeenCalledTimes(1);
});

// On a line that swallows everything, nothing is refused and nothing ever comes.
it.each([
  ['the first answer', 9],
  ['the venue itself', 40],
])('lets whoever waits for %s stay at his own venue', async (_, seconds) => {
  const other = await atHome();
  setTransport(() => new Promise(() => {}));
  const switching = switchTo(other);
  await jest.advanceTimersByTimeAsync(seconds * 1000);
  expect(homeTab.homeLoading).toBe(true);
  homeTab.giveUp!();
  const now = () => [homeTab.homeLoading, stadium.info.id, user.role_id];
  expect(now()).toEqual([false, 101, 2]);
  // Nor does the end of the first try keep him at the second one.
  const again = switchTo(other);
  await jest.advanceTimersByTimeAsync(115_000);
  expect(homeTab.homeLoading).toBe(true);
  homeTab.giveUp!();
  expect(now()).toEqual([false, 101, 2]);
  // The line is back: what was given up doesn't come any more.
  setTransport(sandbox().fetch);
  await jest.advanceTimersByTimeAsync(150_000);
  expect([await switching, await again, ...now()]).toEqual([false, false, false, 101, 2]);
  jest.useRealTimers();
});

it('leaves whoever gives up his other role at the same venue in the one that he had', async () => {
  await atHome();
  const release = sandbox().hold('stadium/info');
  const switching = switchTo({ ...stadium.info, role_id: 7 });
  await jest.advanceTimersByTimeAsync(9000);
  homeTab.giveUp!();
  release();
  await jest.advanceTimersByTimeAsync(2000);
  jest.useRealTimers();
  expect([await switching, stadium.info.role_id, user.role_id]).toEqual([false, 2, 2]);
});

it('asks anew for a venue that was given up and is chosen once more', async () => {
  const other = await atFirstVenue();
  const release = sandbox().hold('stadium/info');
  const first = makeCurrent(other);
  await settled();
  stadium.stay();
  sandbox().hold('stadium/info')();
  expect([await makeCurrent(other), stadium.info.id]).toEqual([true, 102]);
  release();
  expect([await first, stadium.info.id]).toEqual([false, 102]);
});
