import type { Settings } from './settings';

const variables = ['EXPO_PUBLIC_SETTINGS', 'EXPO_PUBLIC_PHONE_SETTINGS', 'ANDROID_KEYSTORE'];

beforeEach(() => {
  jest.dontMock('node:fs');
  for (const name of variables) delete process.env[name];
});

/** The settings of a build with these, and all of them that its bundle holds. */
function build(file: string, given: object): [Settings, string] {
  process.env.EXPO_PUBLIC_SETTINGS = JSON.stringify(given);
  let built: Settings;
  jest.isolateModules(() => {
    require('../../scripts/settings.cjs');
    // A second process of the bundler gets what the first one made of them.
    jest.resetModules();
    require('../../scripts/settings.cjs');
    jest.doMock('./phoneSettings', () => jest.requireActual(file));
    built = require('./settings').settings;
  });
  return [built!, process.env.EXPO_PUBLIC_SETTINGS];
}

test('the keys of vendors are written for phones, and into no public page', () => {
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
  invoicing: { company: '飞羽', taxNumber: '91', bank: '工行', account: '62', address: '南苑', phone: '010' },
};

test.each([
  ['all that real servers need', servers, ''],
  ['single values of the sandbox', { companyName: '飞羽' }, ''],
  [
    'real servers, but nowhere to upload to',
    { ...servers, privateBucketHost: undefined, cipherKey: undefined },
    'settings.json：填写了 environments，但没有填写 privateBucketHost、cipherKey',
  ],
  [
    'real servers, whose venues would make their invoices out to an example',
    { ...servers, invoicing: { company: '飞羽', taxNumber: '91' } },
    '没有填写 invoicing.bank、invoicing.account、invoicing.address、invoicing.phone',
  ],
  ['a misspelt name', { web: '' }, 'settings.json：没有“web”这一项设置'],
  ['a comma too many', '{ "website": "", }', 'settings.json：格式有误'],
])('a build with %s', (_, given, refusal) => {
  const read = () =>
    jest.isolateModules(() => {
      const text = typeof given === 'string' ? given : JSON.stringify(given);
      jest.doMock('node:fs', () => ({ existsSync: () => true, readFileSync: () => text }));
      require('../../scripts/settings.cjs');
    });
  if (refusal) expect(read).toThrow(refusal);
  else expect(read).not.toThrow();
});

test('a package is only signed for real servers, which it reaches by https', () => {
  process.env.ANDROID_KEYSTORE = '/home/venue.jks';
  expect(() => build('./phoneSettings.ts', { companyName: '飞羽' })).toThrow('没有填写 environments');
  delete process.env.EXPO_PUBLIC_SETTINGS;
  const open = { ...servers, environments: { 正式: { api: 'http://api.example/b/v1/' } } };
  expect(() => build('./phoneSettings.ts', open)).toThrow('请修改 environments');
  delete process.env.EXPO_PUBLIC_SETTINGS;
  const pages = { ...servers, filingSite: 'http://www.example' };
  expect(() => build('./phoneSettings.ts', pages)).not.toThrow();
});
