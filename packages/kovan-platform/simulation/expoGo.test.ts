import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import shipped from 'expo/bundledNativeModules.json';
import { dependencies } from '../../../package.json';

const standIns = require('../../../scripts/standIns.cjs');

const top = join(__dirname, '../../..');
const hasNativeHalf = (name: string) => existsSync(join(top, 'node_modules', name, 'android'));
const lacking = Object.keys(dependencies).filter(
  (name) => name !== 'expo' && !(name in shipped) && hasNativeHalf(name),
);

/** Where the phone's half of the app imports one of them. */
const importers = ['src', 'packages'].flatMap((folder) =>
  readdirSync(join(top, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.web|\.test)\.tsx?$/.test(file) && !file.includes('node_modules'))
    .map((file) => `${folder}/${file}`)
    .filter((file) => lacking.some((name) => readFileSync(join(top, file), 'utf8').includes(`'${name}'`))),
);

test('whatever Expo Go lacks has a stand-in: it could not even open the app', () => {
  expect(importers).not.toEqual([]);
  const replaced = Object.keys(standIns).map((name) => `packages/kovan-platform/${name}/index.ts`);
  expect(importers.filter((file) => !replaced.includes(file))).toEqual([]);
});
