import { render } from '@testing-library/react-native';
import { secrets } from 'kovan-platform/secrets';
import { rootStore } from 'kovan-state/rootStore';
import { apiClient, setTransport } from 'kovan-util/api';
import { storage } from 'kovan-util/storage';
import { createSandbox } from '../../sandbox';
import { publicUser } from '../../sandbox/areas/accounts/signIn';
import { socketOf } from '../../sandbox/messaging/socket';
import { control } from '../../sandbox/phoneSteps';
import { App } from './App';

test('an update signs nobody out, and leads nobody through what he has finished', async () => {
  const { world, fetch } = createSandbox();
  setTransport(fetch);
  Object.assign(globalThis, { WebSocket: socketOf(world) });
  const user = world.users.find(({ id }) => id === 4)!;
  const token = world.signIn(user);
  world.venue(104)!.is_invite = 0;
  // As the version before this one has stored it.
  const former = {
    userAgreeAndPrivacyAgree: true,
    USERTOKEN: token,
    USERINFO: publicUser(user),
    'u4:PlayerImportStep-104-': 0,
    'u4:PlayerImportWX-104-': 1,
  };
  for (const [key, value] of Object.entries(former)) await storage.set(key, value);
  render(<App />);
  await control('button', '添加订场');
  expect(rootStore.nav.topRoute?.name).toBe('HomeTab');
  expect([apiClient.getToken(), await secrets.get('USERTOKEN'), await storage.get('USERTOKEN')]).toEqual([
    token,
    token,
    null,
  ]);
}, 60_000);
