import { device } from 'kovan-platform/device';
import { simulation } from 'kovan-platform/testing';
import { eventBus } from 'kovan-util/eventBus';
import { urlConstants } from 'kovan-util/urls';
import { assembleStores } from '@/app/stores';
import { settled, useSandbox } from '../../../sandbox/testing';
import { rootStore } from '../rootStore';

const sandbox = useSandbox();
assembleStores();

const digest = 'a1'.repeat(32);
const full = 'https://packages.example/b.apk';
const opensLink = (address: string) => ({ opened: [[address]], fetched: [] });

test.each([
  ['ios', { path: '/b/app.html', digest: '' }, opensLink(`${urlConstants.DOWNLOAD}/b/app.html`)],
  ['ios', { path: full, digest: '' }, opensLink(full)],
  ['ios', { path: 'itms-apps://apps.example/b', digest: '' }, opensLink('itms-apps://apps.example/b')],
  ['android', { path: full, digest }, { opened: [], fetched: [[full, digest]] }],
  // A package that can't be verified opens in the browser. If it were refused, a forced upgrade would lock
  // the app.
  ['android', { path: full, digest: '' }, opensLink(full)],
  ['android', { path: 'http://packages.example/b.apk', digest }, opensLink('http://packages.example/b.apk')],
] as const)(
  'on %s, the upgrade to %o opens a link or downloads the package',
  async (os, release, expected) => {
    jest.replaceProperty(device, 'os', os);
    simulation.answer('links.open', 'succeed', true);
    await rootStore.device.upgrade(release);
    expect({
      opened: simulation.callsOf('links.open'),
      fetched: simulation.callsOf('updates.download'),
    }).toEqual(expected);
    expect(simulation.callsOf('updates.install')).toHaveLength(expected.fetched.length);
  },
);

test.each([
  ['ios', 1],
  ['android', 1],
  ['web', 0],
] as const)('on %s, a forced upgrade opens %i dialogs', async (os, dialogs) => {
  jest.replaceProperty(device, 'os', os);
  const current = { version_no: '99.0.0', is_force: 1 };
  sandbox().reply('app-versions/recent', { code: 200, data: { current } });
  const open = jest.fn();
  const stop = eventBus.on('app_upgrade_dialog', open);
  await rootStore.device.checkLatestUpdate(true);
  stop();
  expect(open).toHaveBeenCalledTimes(dialogs);
});

test.each([
  ['1.0.0', 1],
  ['99.0.0', 0],
])('if the newest version is %s, the downloaded package is removed %i times', async (version_no, times) => {
  jest.replaceProperty(device, 'os', 'android');
  sandbox().reply('app-versions/recent', { code: 200, data: { current: { version_no } } });
  await rootStore.device.checkLatestUpdate();
  expect(simulation.callsOf('updates.removePackage')).toHaveLength(times);
});

test.each(['download', 'install'])('if the %s fails, the browser is offered instead', async (step) => {
  jest.replaceProperty(device, 'os', 'android');
  simulation.answer(`updates.${step}`, 'fail');
  simulation.answer('links.open', 'succeed', true);
  const { alert, device: store } = rootStore;
  for (const [press, opened] of [
    [alert.tapCancel, []],
    [alert.tapConfirm, [[full]]],
  ] as const) {
    const upgrade = store.upgrade({ path: full, digest });
    await settled();
    expect([store.downloading, alert.config.state, alert.config.confirmText]).toEqual([
      false,
      true,
      '用浏览器下载',
    ]);
    press();
    await upgrade;
    expect(simulation.callsOf('links.open')).toEqual(opened);
  }
});
