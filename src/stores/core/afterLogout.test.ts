import { keyValue } from 'kovan-platform/keyValue';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setTransport } from 'kovan-util/api';
import { storage } from 'kovan-util/storage';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { reloadUser } from '@/stores/accounts/profile';
import { settled, useSandbox, waitUntil } from '../../../sandbox/testing';

const sandbox = useSandbox();
const screen = () => null;
let route: { name: string; key: string };

beforeEach(() => {
  // Creates new stores, as those of the previous test may still have work running.
  assembleStores();
  route = { name: 'Login', key: 'Login' };
  setRouteRegistry({ Login: { screen }, HomeTab: { screen }, SwitchRole: { screen } });
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ key: 'root', index: 0, routes: [route] }) as any,
    dispatch: ({ payload }: any) => {
      const { name } = payload.routes?.[0] ?? payload;
      if (name) route = { name, key: name };
      rootStore.nav.setRootState({ index: 0, routes: [route] } as any);
    },
  };
});

async function signIn() {
  Object.assign(rootStore.auth.data, { mobile: '13800000002', smsCode: '123456', agree: true });
  await rootStore.auth.login();
  await waitUntil(() => route.name === 'HomeTab');
  await settled();
  expect(route.name).toBe('HomeTab');
}

test('signing in while old data is still being deleted from the phone loses nothing', async () => {
  const { user, stadium } = rootStore;
  await signIn();
  // About as many messages as accumulate in a few months.
  for (let n = 0; n < 1000; n++) await storage.set(`u2:push-${n}`, { msg_type: 3 }, 'push');
  const { remove } = keyValue;
  jest.spyOn(keyValue, 'remove').mockImplementation((key) => delay(5).then(() => remove(key)));

  const signOut = user.logout();
  await waitUntil(() => route.name === 'Login');
  await signIn();
  await signOut;
  expect([stadium.info.id, stadium.list.data.length, user.loading('logout')]).toEqual([103, 1, false]);
}, 60_000);

test.each<[string, () => unknown]>([
  // Sent when the wallet closes, for example.
  ['stadium-manager/info', () => reloadUser()],
  ['stadium/list', () => rootStore.stadium.fetchList(false)],
  // Sent when the app returns to the foreground, or when the venue is switched.
  ['stadium/info', () => rootStore.stadium.fetchStadiumInfo(103)],
])(
  'a request to %s that got stuck before the sign-out does not block the next sign-in',
  async (path, sendRequest) => {
    await signIn();
    let isStuck = false;
    setTransport((input, init) => {
      if (isStuck || !String(input).includes(path)) return sandbox().fetch(input, init);
      isStuck = true;
      return new Promise(() => {});
    });
    void sendRequest();
    await waitUntil(() => isStuck);
    await rootStore.user.logout();
    expect(route.name).toBe('Login');
    await signIn();
  },
);
