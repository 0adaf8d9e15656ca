import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signInAs, useSandbox } from '../../../sandbox/testing';
import { checkPlayerImport, checkPlayerImportByApi } from '../home/playerImport';
import { robot } from './robot';
import { template } from './template';
import { type Plan, Walkthrough } from './Walkthrough';

const sandbox = useSandbox();
assembleStores();
const { auth, boot, nav, stadium, stadiumCUser } = rootStore;

const navigateSpy = jest.spyOn(nav, 'navigate').mockReturnValue();

beforeEach(() => {
  navigateSpy.mockClear();
  signInAs(sandbox(), 5);
  auth.is_master = true;
  boot.stage = 'all';
  stadium.setInfo({ id: 106, apply_status: 2, detail: { online_read_time: '2026-05-01 10:00:00' } });
  showScreens('HomeTab');
});

const open = ['PlayerImportIntroPage', { transition: 'SlideUp', step: 0 }];

it.each<[string, number | undefined, VenueRecord, unknown[], shared?: number]>([
  ['that was never opened', undefined, {}, [open]],
  ['that was left at a step', 5, {}, [[open[0], { transition: 'SlideUp', step: 5 }]]],
  ['that was finished', -2, {}, []],
  ['that was finished in an earlier version', 0, {}, [], 1],
  ['of an invited venue', 5, { is_invite: 1 }, []],
  ['of a venue under review', 5, { apply_status: 1 }, []],
  ["of a venue whose manager hasn't read the approval yet", 5, { detail: {} }, []],
])('what the home screen opens for a walkthrough %s', async (_, stored, venue, calls, shared = 0) => {
  stadium.updateAttr(venue);
  await userVenueStorage.setByUser('PlayerImportWX', shared);
  if (stored !== undefined) await userVenueStorage.setByUser('PlayerImportStep', stored);
  await checkPlayerImport();
  expect(navigateSpy.mock.calls).toEqual(calls);
});

it('a walkthrough opens only once the home screen is visible, and not after a change of venue', async () => {
  showScreens('HandBooking');
  checkPlayerImportByApi();
  await settled();
  expect([stadiumCUser.playerImportTemplateData.length, navigateSpy.mock.calls]).toEqual([7, []]);
  showScreens('HomeTab');
  await settled();
  expect(navigateSpy.mock.calls).toEqual([
    ['PlayerImportIntroTemplatePage', { transition: 'SlideUp', step: 0 }],
  ]);

  showScreens('HandBooking');
  const late = checkPlayerImport();
  stadium.setInfo({ id: 105 });
  showScreens('HomeTab');
  await expect(late).rejects.toMatchObject({ stale: true });
});

it("the platform's own walkthrough opens for the manager, but not for staff", async () => {
  auth.is_master = false;
  await checkPlayerImportByApi();
  expect(navigateSpy).not.toHaveBeenCalled();
  auth.is_master = true;
  await checkPlayerImportByApi();
  expect(navigateSpy).toHaveBeenCalledTimes(1);
});

it('the approval page opens for the manager, but not for staff, until the robot has been activated', async () => {
  const checkApproval = () => rootStore.applyCheck.checkSuccessWithCache(stadium.info);
  stadium.updateAttr({ detail: { online_read_time: '0000-00-00 00:00:00' } });
  auth.is_master = false;
  checkApproval();
  expect(navigateSpy).not.toHaveBeenCalled();
  auth.is_master = true;
  checkApproval();
  const [[route, params]] = navigateSpy.mock.calls as any;
  expect(route).toBe('JoinApplySucceedPage');
  params.callback();
  checkApproval();
  await settled();
  expect([navigateSpy.mock.calls.length, sandbox().sent('stadium/online-is-read').length]).toEqual([1, 1]);
});

it.each<[string, Plan, number | undefined, number | undefined, number]>([
  ['the given step', robot, 6, 3, 3],
  ['the stored step', robot, 6, -1, 6],
  ['the first step', robot, undefined, undefined, 0],
  ['the first step, if it was finished before', robot, -2, undefined, 0],
  ["its last step, if the stored one doesn't exist", template, 9, undefined, 4],
])('a walkthrough begins at %s', async (_, plan, stored, givenStep, step) => {
  if (stored !== undefined) await userVenueStorage.setByUser(plan.stepKey, stored);
  const walk = new Walkthrough(plan);
  await walk.open(givenStep);
  expect([walk.step, await userVenueStorage.getByUser(plan.stepKey)]).toEqual([step, step]);
});

it.each<[Plan, number]>([
  [robot, -2],
  [template, 0],
])(
  'a walkthrough ends for its venue, even if the manager has switched to another one',
  async (plan, storedStep) => {
    await userVenueStorage.setByUser(plan.stepKey, 4);
    const ended = plan.end();
    stadium.setInfo({ id: 105 });
    await ended;
    expect(await userVenueStorage.getByUser(plan.stepKey, 'none')).toBe('none');
    stadium.setInfo({ id: 106 });
    expect(await userVenueStorage.getByUser(plan.stepKey)).toBe(storedStep);
  },
);
