import { simulation } from 'kovan-platform/testing';
import { signedIn, until, useSandbox } from '../../../sandbox/testing';
import { Base } from '../Base';
import { rootStore } from '../rootStore';
import { FaceStore } from './face';
import { StorageStore } from './storage';

const sandbox = useSandbox();
const user = new Base<any>();

/** The app after a start, with that person signed in. */
function start(id: number): FaceStore {
  const face = new FaceStore();
  rootStore.addMulti({ face, storage: new StorageStore(), user: user as any });
  signedIn(sandbox(), id);
  user.setInfo({ id, face_photo: `/face-${id}.jpg` });
  return face;
}

const removed = () => simulation.callsOf('files.remove').flat();

test('of the photos of all who sign in the device keeps one, and none after the sign-out', async () => {
  const former = start(1);
  await former.setCache();
  // After an update an iPhone's folder has another address.
  const left = former.faceCache.replace('file:///', '');
  const face = start(2);
  await face.setCache();
  expect([left !== '', removed()]).toEqual([true, [left]]);
  const last = face.faceCache;
  await face.resetUser();
  expect(removed()).toEqual([left, last]);
});

test('once another photo was saved, the copy of the former one shows no more', async () => {
  const face = start(1);
  await face.setCache();
  expect(face.present).toBe(face.faceCache);
  user.info.face_photo = '/newer.jpg';
  expect(face.present).toBe('');
});

test('a copy that fails keeps nobody waiting for it', async () => {
  const face = start(1);
  sandbox().reply('cos/auth', { code: 500, message: '服务器忙' });
  const copied = face.setCache();
  expect(face.isCopying).toBe(true);
  await copied;
  expect([face.isCopying, face.present]).toEqual([false, '']);
});

test('a photo that arrives after the sign-out goes, and shows for nobody', async () => {
  const face = start(1);
  let arrive = (_: string) => {};
  simulation.answer('files.download', 'succeed', new Promise<string>((resolve) => (arrive = resolve)));
  const late = face.setCache();
  await until(() => simulation.callsOf('files.download').length);
  await face.resetUser();
  arrive('file:///late.jpg');
  await late;
  expect([face.faceCache, removed()]).toEqual(['', ['file:///late.jpg']]);
});
