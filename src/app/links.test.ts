import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setDataHost, urlConstants } from 'kovan-util/urls';
import { settled, useSandbox } from '../../sandbox/testing';
import { linking } from './links';
import { assembleStores } from './stores';

assembleStores();
useSandbox();
const { nav } = rootStore;
afterEach(() => setDataHost(''));

test.each([
  ['opens a page of the platform', () => `${urlConstants.AGREEMENT_PATH}1.6/rules.html`, 1],
  [
    'does not open a file that a player has uploaded',
    () => `${urlConstants.DATA}/2026/05/13/1234567890123.html`,
    0,
  ],
  ['does not open a page of another website', () => 'https://evil.test/', 0],
])('a link %s', async (_, url, opened) => {
  setDataHost('https://files.test');
  setRouteRegistry({ Web: { screen: () => null, public: true } });
  nav.setRootState({ index: 0, routes: [{ key: 'Login', name: 'Login' }] } as never);
  const navigate = jest.spyOn(nav, 'navigate').mockReset();
  linking.getStateFromPath!(`stadiumWeb?${new URLSearchParams({ url: url() })}`, undefined);
  await settled();
  expect(navigate).toHaveBeenCalledTimes(opened);
});
