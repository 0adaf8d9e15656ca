import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { applicationOf } from '../../../sandbox/areas/venue/application';
import { settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { reloadUser } from '../accounts/profile';
import { upgradeAgreementService } from '../upgrade/agreementService';
import { isTouched, PROJECT_BUSINESS_EXAMPLE } from '../upgrade/upgradeItems';

const sandbox = useSandbox();
assembleStores();
beforeAll(() => rootStore.boot.loadStores('all'));

const unclear = '未收到结果，可能已提交';
const { alert, applyController: apply, setting, stadium, stadiumAIProject: project } = rootStore;

async function at(id: number, user = 1, fields: object = {}) {
  Object.assign(sandbox().world.venue(id)!, fields);
  signedIn(sandbox(), user);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(id, undefined, { withAfterCallback: false });
  await settled();
}

async function agreedTo(change: Promise<unknown>) {
  await settled();
  alert.tapConfirm();
  await change;
}

test('an application that the servers have was handed in', async () => {
  await at(101, 1, { apply_status: 3 });
  await apply.getStadiumInfo({ stadium_id: 101 });
  const path = 'stadium-enter-manage/submit';
  sandbox().reply(path, ({ world }) => {
    const venue = world.venue(101)!;
    venue.apply_status = 1;
    applicationOf(world, venue).submitted.push('2026-05-13 10:17:00');
  });
  sandbox().lose(path);
  await apply.postAddStadiumSubmit();
  expect([sandbox().sent(path).length, stadium.info.apply_status]).toEqual([1, 1]);

  // It is under review already, and this one never reaches the servers.
  sandbox().reply(path, new TypeError('offline'));
  await expect(apply.postAddStadiumSubmit()).rejects.toThrow(unclear);
});

interface Case {
  path: string;
  venue: [id: number, user?: number];
  change: () => Promise<unknown>;
  /** What the app shows of it. */
  shown: () => unknown;
}

const cases: Record<string, Case> = {
  'a step of the upgrade': {
    path: 'project/confirm',
    venue: [102],
    async change() {
      await upgradeAgreementService.addProject(102);
      await project.load();
      await project.confirmStep(PROJECT_BUSINESS_EXAMPLE);
    },
    shown: () => isTouched(project.getItem(PROJECT_BUSINESS_EXAMPLE)),
  },
  'a venue that takes bookings': {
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
  'the players’ talk': {
    path: 'stadium-setting/save',
    venue: [102],
    change: () => agreedTo(alert.tapGatherConfirm()),
    shown: () => !rootStore.ai.gather,
  },
  'notices of orders': {
    path: 'stadium-user/save-bill-notice-config',
    venue: [102],
    change: () => agreedTo(setting.toggleSmsNotification()),
    shown: () => setting.is_disable_bill_sms === 1,
  },
  'a nickname': {
    path: 'stadium-user/update-nickname',
    venue: [102],
    change: () => setting.saveUsername('老王', reloadUser),
    shown: () => rootStore.user.info.username === '老王',
  },
};

test.each(Object.entries(cases))(
  '%s: the app says that it doesn’t know, and shows the truth',
  async (_, one) => {
    await at(...one.venue);
    expect(one.shown()).toBe(false);
    sandbox().lose(one.path);
    await one.change().catch(() => {});
    await settled();
    expect([told(), one.shown(), sandbox().sent(one.path).length]).toEqual([unclear, true, 1]);
  },
);
