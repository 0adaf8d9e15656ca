import { rootStore } from 'kovan-state/rootStore';
import { setTransport } from 'kovan-util/api';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { loadAsCurrent, runSwitch, switchAndShowHome } from './switchVenue';

const sandbox = useSandbox();
assembleStores();
const { homeTab, stadium, user, nav } = rootStore;

async function atFirstVenue() {
  signInAs(sandbox());
  const [venue, other] = await stadium.fetchList(false);
  await loadAsCurrent(venue!);
  return { ...other!, role_id: 7 };
}

/** Like `atFirstVenue`, but with the home screen open and fake timers. */
async function atHome() {
  const other = await atFirstVenue();
  await settled();
  nav.setRootState({ routes: [{ name: 'HomeTab', key: 'home' }] } as any);
  jest.useFakeTimers();
  return other;
}

it('keeps the venue and the role if the other venue fails to load', async () => {
  const other = await atFirstVenue();
  sandbox().reply('stadium/info', { code: 500, message: '服务器忙' });
  expect(await loadAsCurrent(other)).toBe(false);
  expect([stadium.info.id, user.role_id, currentToast()]).toEqual([101, 2, '服务器忙']);
});

it('keeps the venue when the platform has closed its service for the other one', async () => {
  const other = await atFirstVenue();
  const open = jest.spyOn(nav, 'navigatePure').mockImplementation(() => {});
  sandbox().reply('banner/maintenance', { code: 200, data: { title: '系统维护' } });
  expect(await loadAsCurrent(other)).toBe(false);
  expect(open).toHaveBeenCalledWith('ServiceUnavailablePage', { data: { title: '系统维护' }, canBack: true });
  expect([stadium.info.id, user.role_id]).toEqual([101, 2]);
  open.mockRestore();
});

it('refuses a second venue switch while the first one is running', async () => {
  let end = () => {};
  const first = runSwitch(() => new Promise<void>((resolve) => (end = resolve)));
  const second = jest.fn();
  await runSwitch(second);
  expect([second.mock.calls.length, currentToast()]).toEqual([0, '场馆切换中']);
  end();
  await first;
  await runSwitch(second);
  expect(second).toHaveBeenCalledTimes(1);
});

// The connection drops everything: requests neither fail nor get a response.
it.each([
  ['the first response', 9],
  ['the data of the venue', 40],
])('a manager who waits for %s can cancel the switch and stay at the current venue', async (_, seconds) => {
  const other = await atHome();
  setTransport(() => new Promise(() => {}));
  const switching = switchAndShowHome(other);
  await jest.advanceTimersByTimeAsync(seconds * 1000);
  expect(homeTab.homeLoading).toBe(true);
  homeTab.cancelSwitch!();
  const now = () => [homeTab.homeLoading, stadium.info.id, user.role_id];
  expect(now()).toEqual([false, 101, 2]);
  // The first switch times out meanwhile. That must not end the second one, which can still be cancelled.
  const secondSwitch = switchAndShowHome(other);
  await jest.advanceTimersByTimeAsync(115_000);
  expect(homeTab.homeLoading).toBe(true);
  homeTab.cancelSwitch!();
  expect(now()).toEqual([false, 101, 2]);
  // The connection is back. The cancelled switches must not make the other venue current any more.
  setTransport(sandbox().fetch);
  await jest.advanceTimersByTimeAsync(150_000);
  expect([await switching, await secondSwitch, ...now()]).toEqual([false, false, false, 101, 2]);
  jest.useRealTimers();
});

it('cancelling a switch to another role at the same venue keeps the current role', async () => {
  await atHome();
  const release = sandbox().holdReplies('stadium/info');
  const switching = switchAndShowHome({ ...stadium.info, role_id: 7 });
  await jest.advanceTimersByTimeAsync(9000);
  homeTab.cancelSwitch!();
  release();
  await jest.advanceTimersByTimeAsync(2000);
  jest.useRealTimers();
  expect([await switching, stadium.info.role_id, user.role_id]).toEqual([false, 2, 2]);
});

it('sends a new request if a venue is chosen again after its switch was cancelled', async () => {
  const other = await atFirstVenue();
  const release = sandbox().holdReplies('stadium/info');
  const first = loadAsCurrent(other);
  await settled();
  stadium.cancelVenueSwitch();
  sandbox().holdReplies('stadium/info')();
  expect([await loadAsCurrent(other), stadium.info.id]).toEqual([true, 102]);
  release();
  expect([await first, stadium.info.id]).toEqual([false, 102]);
});
