import { resetPlatform, simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { registerStartStores } from '@/app/startStores';
import { withPhoneBook } from './phoneBookQuestion';

registerStartStores();
afterEach(resetPlatform);

test('a screen may ask as it opens, and leave the question to the system', async () => {
  const show = (name: string) => rootStore.nav.setRootState({ routes: [{ name, key: name }] } as never);
  const confirm = jest.spyOn(rootStore.alert, 'confirm');
  const open = jest.fn();
  simulation.answer('permissions.check', 'succeed', 'undetermined');
  show('Chat');
  const asked = withPhoneBook(open, null);
  show('InvitePage');
  await asked;
  expect([open.mock.calls, confirm.mock.calls]).toEqual([[[true]], []]);
});
