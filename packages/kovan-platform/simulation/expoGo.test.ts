import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import shipped from 'expo/bundledNativeModules.json';
import { dependencies } from '../../../package.json';

const standIns = require('../../../scripts/standIns.cjs');

const top = join(__dirname, '../../..');
const hasNativeCode = (name: string) => existsSync(join(top, 'node_modules', name, 'android'));
const missingPackages = Object.keys(dependencies).filter(
  (name) => name !== 'expo' && !(name in shipped) && hasNativeCode(name),
);

/** Files of the phone app that import one of the `missingPackages`. */
const importers = ['src', 'packages'].flatMap((folder) =>
  readdirSync(join(top, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.web|\.test)\.tsx?$/.test(file) && !file.includes('node_modules'))
    .map((file) => `${folder}/${file}`)
    .filter((file) =>
      missingPackages.some((name) => readFileSync(join(top, file), 'utf8').includes(`'${name}'`)),
    ),
);

test('every native package that Expo Go lacks has a stand-in, so that the app opens there', () => {
  expect(importers).not.toEqual([]);
  const replacedFiles = Object.keys(standIns).map((name) => `packages/kovan-platform/${name}/index.ts`);
  expect(importers.filter((file) => !replacedFiles.includes(file))).toEqual([]);
});
