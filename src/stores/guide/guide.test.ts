import type { IntroManage } from 'kovan-intro-logic/IntroManage';
import { groupMap, register } from 'kovan-intro-logic/registry';
import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { guide, guideInviteBusiness: invitation, homeTab, nav, stadium, storage } = rootStore;
const completed = jest.fn();
eventBus.on('eventGuideCompleted', completed);
jest.spyOn(nav, 'navigatePure').mockImplementation((_route, _params, page = '') => {
  jest.spyOn(homeTab, 'getCurrentRouteName').mockReturnValue(page);
});

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 102 });
  guide.reset();
  guide.hadClosed = false;
  completed.mockClear();
  for (const group of Object.keys(groupMap)) delete groupMap[group];
  for (const step of [0, 1]) register(['home', 'homeForce', 'stadiumManager', 'invite_business'], step, {});
});

/** Goes to the tour's last step, shows it and ends the tour. */
function finishTour(tour?: IntroManage) {
  tour!.next();
  tour!.show();
  tour!.next(true);
}

const start = async (run: Promise<unknown>) => {
  await run;
  return guide.currentIntro;
};
const storedProgress = async () => [await guide.getIntroData(), await guide.getIntroCode()];

test('offers the first tour once, and plays those of the tabs only after it', async () => {
  expect([await guide.canDialogIntro(), await guide.isReplay()]).toEqual([true, false]);
  expect(await start(guide.onGuideIf(0))).toBeUndefined();
  const tour = await start(guide.onComeInDialogIntroIf());
  finishTour(tour);
  await Promise.resolve();
  expect([guide.playing, completed.mock.calls.length]).toEqual([false, 1]);
  await new Promise((done) => setTimeout(done, 20));
  expect(await storedProgress()).toEqual([{ home: 1 }, 'demo']);
  expect(await start(guide.onGuideIf(0))).toBeDefined();
  guide.closeIntro();
  expect([await storedProgress(), guide.playing]).toEqual([[{ home: 1 }, 'demo'], false]);
});

test('a replay records nothing, and also plays for a user who has skipped the guide', async () => {
  guide.skip();
  expect(await start(guide.onGuideIf(1, { start: true }))).toBeUndefined();
  const tour = await start(guide.onGuideIf(1, { force: true }));
  expect([tour!.opts.group, guide.playing]).toEqual(['homeForce', true]);
  finishTour(tour);
  expect([await storedProgress(), guide.playing]).toEqual([[null, ''], false]);
});

test('a replay ends on the help page, unless something else has interrupted it', async () => {
  const ends: [string[], (tour: IntroManage) => void][] = [
    [['HelpList'], (tour) => tour.stop()],
    [[], (tour) => tour.interrupt()],
    [[], () => guide.closeIntro()],
  ];
  for (const [opened, end] of ends) {
    const tour = await start(guide.onGuideIf(1, { force: true }));
    const navigate = jest.mocked(nav.navigatePure).mockClear();
    end(tour!);
    expect(navigate.mock.calls.flat()).toEqual(opened);
  }
});

test.each([
  ['who stays', 'Home', true],
  ['who has left it', 'StadiumManager', false],
])('a replay only plays if its tab is still open: for a user %s', async (_, page, isPlayed) => {
  const replay = guide.onGuideForce(1);
  await new Promise((done) => setTimeout(done, 400));
  nav.navigatePure('HomeTab', {}, page);
  await replay;
  expect(Boolean(guide.currentIntro)).toBe(isPlayed);
  guide.closeIntro();
});

test('only a demo venue offers tours, until they have been seen or skipped', async () => {
  const offeredTours = async () => {
    await guide.refreshWith();
    return [-1, 0, 1, 2].filter((index) => guide.enableGuide(index));
  };
  expect(await offeredTours()).toEqual([]);
  stadium.setInfo({ id: 0 });
  expect(await offeredTours()).toEqual([]);
  stadium.setCacheWithStadiumId('stadiumState', true);
  await guide.setRead({ key: 'home' });
  expect(await offeredTours()).toEqual([-1, 0, 2]);
  guide.setIndex(2);
  guide.hideCurrentDialog();
  expect([guide.currentEnableDialog, guide.enableGuide(0)]).toEqual([false, true]);
  guide.skip();
  expect(await offeredTours()).toEqual([]);
});

test('a tab without steps starts no tour', async () => {
  expect(await start(guide.onGuideIf(2, { force: true }))).toBeUndefined();
  expect([guide.playing, guide.data[2].init]).toEqual([false, false]);
});

test('the invitation tour starts by itself until it has been seen', async () => {
  await invitation.onGuideIf();
  expect(invitation.playing).toBe(false);
  invitation.setIsReady();
  await invitation.onGuideIf();
  invitation.closeIntro();
  expect(invitation.is_first).toBe(true);
  await invitation.onGuideIf();
  invitation.currentIntro!.show();
  invitation.closeIntro();
  await invitation.init();
  await invitation.onGuideIf();
  expect([invitation.is_first, invitation.playing]).toEqual([false, false]);
  await invitation.onGuideIf({ force: true });
  expect(invitation.playing).toBe(true);
  invitation.closeIntro();
  expect(await storage.getBool('invitingBusinessIntro')).toBe(true);
});
