import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signedIn, until, useSandbox } from '../../../sandbox/testing';
import { tellOfVenue } from './tellOfVenue';

const sandbox = useSandbox();
assembleStores();
const { alertRepeat, auth, nav, stadium } = rootStore;

const opened = jest.spyOn(nav, 'navigate').mockImplementation();

beforeEach(async () => {
  opened.mockClear();
  await rootStore.boot.loadStores('all');
  signedIn(sandbox(), 2);
  auth.is_master = true;
  showScreens('HomeTab');
});

const read = { online_read_time: '2026-05-01 10:00:00' };
const waiting = { id: 103, apply_status: 2, online_status: 2, detail: read };

/** The card about the approval, and the rules of an AI venue. */
const shown = () => [alertRepeat.config.state, rootStore.stadiumManagerAiSign.visible];

test('what a venue waits for is told one after the other, at the home, and the approval only once', async () => {
  stadium.setInfo({ ...waiting, ai_online_time: '2999-01-01 10:00:00' });
  jest.spyOn(stadium, 'ai_online_during', 'get').mockReturnValue(true);
  showScreens('HandBooking');
  await tellOfVenue();
  await settled();
  expect(shown()).toEqual([false, false]);
  showScreens('HomeTab');
  await until(() => alertRepeat.config.state);
  await settled();
  expect(shown()).toEqual([true, false]);

  (alertRepeat.config.title as any).props.callback();
  showScreens('StadiumProgress');
  await until(() => !alertRepeat.config.state);
  await settled();
  expect([opened.mock.calls, shown()]).toEqual([[['StadiumProgress']], [false, false]]);
  showScreens('HomeTab');
  await settled();
  expect(shown()).toEqual([false, true]);

  // Closed unsigned, the rules come again, the card doesn't.
  rootStore.stadiumManagerAiSign.visible = false;
  globalThis.__tapJoinCheckSuccessStatus = undefined;
  await tellOfVenue();
  await settled();
  expect(shown()).toEqual([false, true]);

  rootStore.stadiumManagerAiSign.visible = false;
  stadium.updateAttr({ online_status: 14, ai_online_time: '2026-05-01 10:00:00' });
  await tellOfVenue();
  await settled();
  expect(shown()).toEqual([false, false]);
  jest.restoreAllMocks();
});

test.each<[string, object, boolean]>([
  ['staff', {}, false],
  ['a venue that takes bookings', { online_status: 6 }, true],
  ['one that took them, and chose the phone', { order_online_time: '2026-01-01 10:00:00' }, true],
  ['a venue under review', { apply_status: 1 }, true],
  ['a venue whose welcome is still to come', { detail: {} }, true],
])('nothing is told of going online to %s', async (_, venue, isMaster) => {
  auth.is_master = isMaster;
  stadium.setInfo({ ...waiting, ...venue });
  await tellOfVenue();
  await settled();
  expect(shown()).toEqual([false, false]);
});
