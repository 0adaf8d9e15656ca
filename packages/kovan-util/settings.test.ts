import type { Settings } from './settings';

const variables = ['EXPO_PUBLIC_SETTINGS', 'EXPO_PUBLIC_PHONE_SETTINGS', 'ANDROID_KEYSTORE'];

beforeEach(() => {
  jest.dontMock('node:fs');
  for (const name of variables) delete process.env[name];
});

/**
 * Builds the app with the given settings. Returns the settings that the app reads, and the text that goes
 * into a browser's bundle.
 */
function build(file: string, given: object): [Settings, string] {
  process.env.EXPO_PUBLIC_SETTINGS = JSON.stringify(given);
  let built: Settings;
  jest.isolateModules(() => {
    require('../../scripts/settings.cjs');
    // The bundler starts a second process, which gets the settings as the first one left them.
    jest.resetModules();
    require('../../scripts/settings.cjs');
    jest.doMock('./phoneSettings', () => jest.requireActual(file));
    built = require('./settings').settings;
  });
  return [built!, process.env.EXPO_PUBLIC_SETTINGS];
}

test('vendor keys are built into the app for phones, but not into the public web page', () => {
  const given = { website: 'https://www.example', services: { cameraSecret: 'secret' } };
  const [phone] = build('./phoneSettings.ts', given);
  expect(phone).toMatchObject(given);
  const [browser, written] = build('./phoneSettings.web.ts', given);
  expect([browser.website, browser.services.cameraSecret]).toEqual([given.website, '']);
  expect(written).not.toContain('secret');
});

const addresses =
  'website dataHost downloadHost playerApi commonBucketHost privateBucketHost messagingServer campaignPage alipayGuide playerAppPage filingSite taxNoticePage';
const servers = {
  environments: { 正式: { api: 'https://api.example/b/v1/' } },
  ...Object.fromEntries(addresses.split(' ').map((name) => [name, 'https://www.example'])),
  cipherKey: 'a key of 24 characters..',
  customerServicePhone: '4000000001',
  businessServicePhone: '4000000002',
  filingNumber: '京ICP备1号',
  invoicing: { company: '飞羽', taxNumber: '91', bank: '工行', account: '62', address: '南苑', phone: '010' },
};

test.each([
  ['with all settings for real servers succeeds', servers, ''],
  ['with a few settings for the sandbox succeeds', { companyName: '飞羽' }, ''],
  [
    'for real servers, but without a host for uploads, a key and a phone number, fails',
    { ...servers, privateBucketHost: undefined, cipherKey: undefined, customerServicePhone: undefined },
    '填写了 environments，但没有填写 privateBucketHost、cipherKey、customerServicePhone',
  ],
  [
    'for real servers, but without all details for invoices, fails',
    { ...servers, invoicing: { company: '飞羽', taxNumber: '91' } },
    '没有填写 invoicing.bank、invoicing.account、invoicing.address、invoicing.phone',
  ],
  ['with a misspelt setting fails', { web: '' }, 'settings.json：没有“web”这一项设置'],
  [
    'fails if phones could not verify its updates',
    { updatePublicKey: 'keys/public-key.pem' },
    'updatePublicKey 不是用于代码签名的证书',
  ],
  ['with a comma too many in the settings fails', '{ "website": "", }', 'settings.json：格式有误'],
])('a build %s', (_, given, expectedError) => {
  const read = () =>
    jest.isolateModules(() => {
      const text = typeof given === 'string' ? given : JSON.stringify(given);
      jest.doMock('node:fs', () => ({ existsSync: () => true, readFileSync: () => text }));
      require('../../scripts/settings.cjs');
    });
  if (expectedError) expect(read).toThrow(expectedError);
  else expect(read).not.toThrow();
});

test('a package is signed only for real servers that it reaches through HTTPS', () => {
  process.env.ANDROID_KEYSTORE = '/home/venue.jks';
  expect(() => build('./phoneSettings.ts', { companyName: '飞羽' })).toThrow('没有填写 environments');
  delete process.env.EXPO_PUBLIC_SETTINGS;
  const open = { ...servers, environments: { 正式: { api: 'http://api.example/b/v1/' } } };
  expect(() => build('./phoneSettings.ts', open)).toThrow('请修改 environments');
  delete process.env.EXPO_PUBLIC_SETTINGS;
  const pages = { ...servers, filingSite: 'http://www.example' };
  expect(() => build('./phoneSettings.ts', pages)).not.toThrow();
});
