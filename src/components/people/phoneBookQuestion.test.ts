import { resetPlatform, simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { registerStartStores } from '@/app/startStores';
import { withPhoneBook } from './phoneBookQuestion';

registerStartStores();
afterEach(resetPlatform);

test("a screen that is still opening can request access to the contacts through the system's dialog alone", async () => {
  const show = (name: string) => rootStore.nav.setRootState({ routes: [{ name, key: name }] } as never);
  const confirm = jest.spyOn(rootStore.alert, 'confirm');
  const open = jest.fn();
  simulation.answer('permissions.check', 'succeed', 'undetermined');
  show('Chat');
  const request = withPhoneBook(open, null);
  show('InvitePage');
  await request;
  expect([open.mock.calls, confirm.mock.calls]).toEqual([[[true]], []]);
});
