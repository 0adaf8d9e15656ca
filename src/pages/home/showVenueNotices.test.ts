import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
import { showVenueNotices } from './showVenueNotices';

const sandbox = useSandbox();
assembleStores();
const { alertRepeat, auth, nav, stadium } = rootStore;

const navigateMock = jest.spyOn(nav, 'navigate').mockImplementation();

beforeEach(async () => {
  navigateMock.mockClear();
  await rootStore.boot.loadStores('all');
  signInAs(sandbox(), 2);
  auth.is_master = true;
  showScreens('HomeTab');
});

const read = { online_read_time: '2026-05-01 10:00:00' };
const approvedVenue = { id: 103, apply_status: 2, online_status: 2, detail: read };

/**
 * Returns two booleans: whether the card about the venue's approval is visible, and whether the rules for AI
 * venues are.
 */
const visibleNotices = () => [alertRepeat.config.state, rootStore.stadiumManagerAiSign.visible];

test('shows the tasks of a venue one at a time, only on the home screen, and the approval only once', async () => {
  stadium.setInfo({ ...approvedVenue, ai_online_time: '2999-01-01 10:00:00' });
  jest.spyOn(stadium, 'ai_online_during', 'get').mockReturnValue(true);
  showScreens('HandBooking');
  await showVenueNotices();
  await settled();
  expect(visibleNotices()).toEqual([false, false]);
  showScreens('HomeTab');
  await waitUntil(() => alertRepeat.config.state);
  await settled();
  expect(visibleNotices()).toEqual([true, false]);

  (alertRepeat.config.title as any).props.callback();
  showScreens('StadiumProgress');
  await waitUntil(() => !alertRepeat.config.state);
  await settled();
  expect([navigateMock.mock.calls, visibleNotices()]).toEqual([[['StadiumProgress']], [false, false]]);
  showScreens('HomeTab');
  await settled();
  expect(visibleNotices()).toEqual([false, true]);

  // If the rules were closed without signing, they are shown again. The card isn't.
  rootStore.stadiumManagerAiSign.visible = false;
  globalThis.__tapJoinCheckSuccessStatus = undefined;
  await showVenueNotices();
  await settled();
  expect(visibleNotices()).toEqual([false, true]);

  rootStore.stadiumManagerAiSign.visible = false;
  stadium.updateAttr({ online_status: 14, ai_online_time: '2026-05-01 10:00:00' });
  await showVenueNotices();
  await settled();
  expect(visibleNotices()).toEqual([false, false]);
  jest.restoreAllMocks();
});

test.each<[string, object, boolean]>([
  ['staff', {}, false],
  ['a venue that already takes bookings', { online_status: 6 }, true],
  ['a venue that has gone back to bookings by phone', { order_online_time: '2026-01-01 10:00:00' }, true],
  ['a venue under review', { apply_status: 1 }, true],
  ['a venue whose manager has not read about the approval yet', { detail: {} }, true],
])('does not ask %s to go online', async (_, venue, isMaster) => {
  auth.is_master = isMaster;
  stadium.setInfo({ ...approvedVenue, ...venue });
  await showVenueNotices();
  await settled();
  expect(visibleNotices()).toEqual([false, false]);
});
