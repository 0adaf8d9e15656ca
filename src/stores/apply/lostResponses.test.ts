import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { applicationOf } from '../../../sandbox/areas/venue/application';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { reloadUser } from '../accounts/profile';
import { upgradeAgreementService } from '../upgrade/agreementService';
import { isTouched, PROJECT_BUSINESS_EXAMPLE } from '../upgrade/upgradeItems';

const sandbox = useSandbox();
assembleStores();
beforeAll(() => rootStore.boot.loadStores('all'));

const unknownResultText = '未收到结果，可能已提交';
const { alert, applyController: apply, setting, stadium, stadiumAIProject: project } = rootStore;

async function at(id: number, user = 1, fields: object = {}) {
  Object.assign(sandbox().world.venue(id)!, fields);
  signInAs(sandbox(), user);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(id, undefined, { withAfterCallback: false });
  await settled();
}

async function confirmChange(change: Promise<unknown>) {
  await settled();
  alert.tapConfirm();
  await change;
}

test('a submission whose response is lost counts as submitted if the servers have it', async () => {
  await at(101, 1, { apply_status: 3 });
  await apply.getStadiumInfo({ stadium_id: 101 });
  const path = 'stadium-enter-manage/submit';
  sandbox().reply(path, ({ world }) => {
    const venue = world.venue(101)!;
    venue.apply_status = 1;
    applicationOf(world, venue).submissionTimes.push('2026-05-13 10:17:00');
  });
  sandbox().loseReply(path);
  await apply.postAddStadiumSubmit();
  expect([sandbox().sent(path).length, stadium.info.apply_status]).toEqual([1, 1]);

  // The second submission never reaches the servers. The application is already under review, but only
  // because of the first one.
  sandbox().reply(path, new TypeError('offline'));
  await expect(apply.postAddStadiumSubmit()).rejects.toThrow(unknownResultText);
});

interface Case {
  path: string;
  venue: [id: number, user?: number];
  change: () => Promise<unknown>;
  /** Returns whether the app shows the change. */
  shown: () => unknown;
}

const cases: Record<string, Case> = {
  'confirming a step of the upgrade': {
    path: 'project/confirm',
    venue: [102],
    async change() {
      await upgradeAgreementService.addProject(102);
      await project.load();
      await project.confirmStep(PROJECT_BUSINESS_EXAMPLE);
    },
    shown: () => isTouched(project.getItem(PROJECT_BUSINESS_EXAMPLE)),
  },
  'opening a venue to online bookings': {
    path: 'stadium/order-online',
    venue: [103, 2],
    change() {
      sandbox().reply('stadium/order-online', ({ world }) => {
        world.venue(103)!.online_status = 6;
      });
      return rootStore.applyProgress.stadiumBookingOnline();
    },
    shown: () => stadium.is_online,
  },
  'leaving the group chat of the players': {
    path: 'stadium-setting/save',
    venue: [102],
    change: () => confirmChange(alert.tapGatherConfirm()),
    shown: () => !rootStore.ai.gather,
  },
  'turning off text messages about orders': {
    path: 'stadium-user/save-bill-notice-config',
    venue: [102],
    change: () => confirmChange(setting.toggleSmsNotification()),
    shown: () => setting.is_disable_bill_sms === 1,
  },
  'changing the nickname': {
    path: 'stadium-user/update-nickname',
    venue: [102],
    change: () => setting.saveUsername('老王', reloadUser),
    shown: () => rootStore.user.info.username === '老王',
  },
};

test.each(Object.entries(cases))(
  '%s: after a lost response, the app says that the result is unknown, and shows the actual state',
  async (_, testCase) => {
    await at(...testCase.venue);
    expect(testCase.shown()).toBe(false);
    sandbox().loseReply(testCase.path);
    await testCase.change().catch(() => {});
    await settled();
    expect([currentToast(), testCase.shown(), sandbox().sent(testCase.path).length]).toEqual([
      unknownResultText,
      true,
      1,
    ]);
  },
);
