import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumAIProject: project } = rootStore;
const path = 'project/items';

beforeEach(() => {
  signedIn(sandbox());
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ routes: [{ name: 'HomeTab' }] }) as any,
    dispatch() {},
  };
});

it('keeps the project when a load fails, and takes none of a former venue', async () => {
  stadium.setInfo({ id: 101 });
  await project.fetchItems();
  sandbox().reply(path, { code: 500 });
  expect([await project.fetchItems(), project.isCompleteUpgrade]).toEqual([{}, true]);

  sandbox().reply(path);
  const late = project.fetchItems();
  stadium.setInfo({ id: 102 });
  await late;
  expect(project.item).toEqual({});
});

it.each([
  ['an upgrade under way', { id: 101 }, { step: 2, status: 9 }, 2],
  ['one that is over', { id: 101 }, { step: 3, status: 13 }, 1],
  ['one whose end was read', { id: 101, detail: { ai_check_read_time: '2026-01-05 10:00:00' } }, {}, 1],
  ['no venue', {}, {}, 0],
])('a load and a return to the foreground, with %s', async (_, venue, data, requests) => {
  stadium.setInfo(venue);
  sandbox().reply(path, { code: 200, data });
  await project.fetchItems();
  project.refreshWith();
  await settled();
  expect(sandbox().sent(path)).toHaveLength(requests);
});
