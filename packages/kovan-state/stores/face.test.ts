import { simulation } from 'kovan-platform/testing';
import { signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
import { Base } from '../Base';
import { rootStore } from '../rootStore';
import { FaceStore } from './face';
import { StorageStore } from './storage';

const sandbox = useSandbox();
const user = new Base<any>();

/** Restarts the app's stores with the user `id` signed in. */
function start(id: number): FaceStore {
  const face = new FaceStore();
  rootStore.addMulti({ face, storage: new StorageStore(), user: user as any });
  signInAs(sandbox(), id);
  user.setInfo({ id, face_photo: `/face-${id}.jpg` });
  return face;
}

const removedFiles = () => simulation.callsOf('files.remove').flat();

test('the device keeps only the photo of the latest user, and none after signing out', async () => {
  const firstStore = start(1);
  await firstStore.setCache();
  // Only the file name is stored, because iOS moves the app's folder with every update.
  const left = firstStore.faceCache.replace('file:///', '');
  const face = start(2);
  await face.setCache();
  expect([left !== '', removedFiles()]).toEqual([true, [left]]);
  const last = face.faceCache;
  await face.resetUser();
  expect(removedFiles()).toEqual([left, last]);
});

test('the copy of a photo no longer shows once another photo has been saved', async () => {
  const face = start(1);
  await face.setCache();
  expect(face.present).toBe(face.faceCache);
  user.info.face_photo = '/newer.jpg';
  expect(face.present).toBe('');
});

test('isCopying becomes false even if the copy fails', async () => {
  const face = start(1);
  sandbox().reply('cos/auth', { code: 500, message: '服务器忙' });
  const copied = face.setCache();
  expect(face.isCopying).toBe(true);
  await copied;
  expect([face.isCopying, face.present]).toEqual([false, '']);
});

test('a photo that arrives after signing out is removed and never shows', async () => {
  const face = start(1);
  let finishDownload = (_: string) => {};
  simulation.answer(
    'files.download',
    'succeed',
    new Promise<string>((resolve) => (finishDownload = resolve)),
  );
  const copying = face.setCache();
  await waitUntil(() => simulation.callsOf('files.download').length);
  await face.resetUser();
  finishDownload('file:///late.jpg');
  await copying;
  expect([face.faceCache, removedFiles()]).toEqual(['', ['file:///late.jpg']]);
});
