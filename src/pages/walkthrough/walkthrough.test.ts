import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signedIn, useSandbox } from '../../../sandbox/testing';
import { checkPlayerImport, checkPlayerImportByApi } from '../home/playerImport';
import { robot } from './robot';
import { template } from './template';
import { type Plan, Walkthrough } from './Walkthrough';

const sandbox = useSandbox();
assembleStores();
const { auth, boot, nav, stadium, stadiumCUser } = rootStore;

const opened = jest.spyOn(nav, 'navigate').mockReturnValue();

beforeEach(() => {
  opened.mockClear();
  signedIn(sandbox(), 5);
  auth.is_master = true;
  boot.stage = 'all';
  stadium.setInfo({ id: 106, apply_status: 2, detail: { online_read_time: '2026-05-01 10:00:00' } });
  showScreens('HomeTab');
});

const open = ['PlayerImportIntroPage', { transition: 'SlideUp', step: 0 }];

it.each<[string, number | undefined, VenueRecord, unknown[], shared?: number]>([
  ['never opened', undefined, {}, [open]],
  ['left at a step', 5, {}, [[open[0], { transition: 'SlideUp', step: 5 }]]],
  ['gone through', -2, {}, []],
  ['gone through in an earlier version', 0, {}, [], 1],
  ['of an invited venue', 5, { is_invite: 1 }, []],
  ['of a venue under review', 5, { apply_status: 1 }, []],
  ['of a venue whose approval is still to be told', 5, { detail: {} }, []],
])('a walkthrough %s', async (_, stored, venue, calls, shared = 0) => {
  stadium.updateAttr(venue);
  await userVenueStorage.setByUser('PlayerImportWX', shared);
  if (stored !== undefined) await userVenueStorage.setByUser('PlayerImportStep', stored);
  await checkPlayerImport();
  expect(opened.mock.calls).toEqual(calls);
});

it('a walkthrough waits for the home, and for nobody who has left the venue', async () => {
  showScreens('HandBooking');
  checkPlayerImportByApi();
  await settled();
  expect([stadiumCUser.playerImportTemplateData.length, opened.mock.calls]).toEqual([7, []]);
  showScreens('HomeTab');
  await settled();
  expect(opened.mock.calls).toEqual([['PlayerImportIntroTemplatePage', { transition: 'SlideUp', step: 0 }]]);

  showScreens('HandBooking');
  const late = checkPlayerImport();
  stadium.setInfo({ id: 105 });
  showScreens('HomeTab');
  await expect(late).rejects.toMatchObject({ stale: true });
});

it('the platform’s own steps are the manager’s, not the staff’s', async () => {
  auth.is_master = false;
  await checkPlayerImportByApi();
  expect(opened).not.toHaveBeenCalled();
  auth.is_master = true;
  await checkPlayerImportByApi();
  expect(opened).toHaveBeenCalledTimes(1);
});

it('the manager, not the staff, hears of an approval until the robot has been activated', async () => {
  const tellApproval = () => rootStore.applyCheck.checkSuccessWithCache(stadium.info);
  stadium.updateAttr({ detail: { online_read_time: '0000-00-00 00:00:00' } });
  auth.is_master = false;
  tellApproval();
  expect(opened).not.toHaveBeenCalled();
  auth.is_master = true;
  tellApproval();
  const [[route, params]] = opened.mock.calls as any;
  expect(route).toBe('JoinApplySucceedPage');
  params.callback();
  tellApproval();
  await settled();
  expect([opened.mock.calls.length, sandbox().sent('stadium/online-is-read').length]).toEqual([1, 1]);
});

it.each<[string, Plan, number | undefined, number | undefined, number]>([
  ['the step that it is opened at', robot, 6, 3, 3],
  ['the stored one', robot, 6, -1, 6],
  ['the first one', robot, undefined, undefined, 0],
  ['the first one again', robot, -2, undefined, 0],
  ['its last one', template, 9, undefined, 4],
])('a walkthrough begins at %s', async (_, plan, stored, given, step) => {
  if (stored !== undefined) await userVenueStorage.setByUser(plan.stepKey, stored);
  const walk = new Walkthrough(plan);
  await walk.open(given);
  expect([walk.step, await userVenueStorage.getByUser(plan.stepKey)]).toEqual([step, step]);
});

it.each<[Plan, number]>([
  [robot, -2],
  [template, 0],
])('a walkthrough is over at its venue, though the manager is at another one by then', async (plan, kept) => {
  await userVenueStorage.setByUser(plan.stepKey, 4);
  const ended = plan.end();
  stadium.setInfo({ id: 105 });
  await ended;
  expect(await userVenueStorage.getByUser(plan.stepKey, 'none')).toBe('none');
  stadium.setInfo({ id: 106 });
  expect(await userVenueStorage.getByUser(plan.stepKey)).toBe(kept);
});
