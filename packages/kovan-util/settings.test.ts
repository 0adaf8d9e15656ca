import type { Settings } from './settings';

const variables = ['EXPO_PUBLIC_SETTINGS', 'EXPO_PUBLIC_PHONE_SETTINGS'];

afterEach(() => {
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
