import { device } from 'kovan-platform/device';
import { cancelled } from 'kovan-platform/error';
import { pictures } from 'kovan-platform/pictures';
import { simulation } from 'kovan-platform/testing';
import { setTransport } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { showScreens, signedIn, told, until, useSandbox } from '../../../sandbox/testing';
import { Base } from '../Base';
import { rootStore } from '../rootStore';
import { toasts } from '../toast';
import { FileStore } from './file';
import { NavStore } from './nav';

const sandbox = useSandbox();
const file = new FileStore();
rootStore.addMulti({ file, nav: new NavStore(), user: new Base() as any });

interface Sheet {
  title: string;
  onCancel: () => void;
}

const sheets: Sheet[] = [];
eventBus.on('sheet_dialog', (sheet) => sheets.push(sheet));

beforeEach(() => {
  sheets.length = 0;
  signedIn(sandbox(), 1);
});

test.each([
  [false, 'common-bucket', 'photo', 'jpg', 'image/jpeg'],
  [true, 'private-bucket', 'face', 'png', 'image/png'],
])('a picture (private: %s) is stored and can be loaded again', async (secret, bucket, type, ext, kind) => {
  simulation.answer('pictures.resize', 'succeed', `file:///small.${ext}`);
  const upload = file.upload('上传', secret);
  eventBus.emit('upload_by_photo');
  const path = await upload;
  expect(path).toMatch(new RegExp(String.raw`^/\d{4}/\d\d/\d\d/\d+\.${ext}$`));
  expect(sandbox().sent('cos/auth')[0].params).toMatchObject({
    path,
    type,
    method: 'put',
    content_type: kind,
    ext,
  });
  const address = secret ? await file.secretUrl(path) : file.commonUrl(path);
  expect(address).toContain(bucket);
  const stored = await sandbox().fetch(address);
  expect([stored.status, await stored.text()]).toEqual([200, `file:///small.${ext}`]);
  expect(stored.headers.get('Content-Type')).toBe(kind);
  expect(toasts.loading).toBeNull();
  // The copy that the picker has made, and the smaller one.
  expect(simulation.callsOf('files.remove')).toEqual([[`file:///small.${ext}`], ['file:///picture.jpg']]);
});

test('the signing videos of the venues can be watched', async () => {
  const paths = sandbox().world.venues.flatMap(({ detail }) => detail?.sign_video || []);
  const videos = await Promise.all(paths.map(async (path) => sandbox().fetch(await file.secretUrl(path))));
  expect(videos.map(({ status }) => status)).toEqual(paths.map(() => 200));
  expect(paths).not.toEqual([]);
});

test('giving up is silent, and a second question ends the first', async () => {
  const [first, second] = [file.upload('营业执照'), file.upload('身份证')];
  await expect(first).rejects.toMatchObject({ message: '' });
  sheets[1].onCancel();
  await expect(second).rejects.toMatchObject({ message: '' });
  eventBus.emit('upload_by_camera');
  expect(sandbox().sent()).toEqual([]);
});

test('a phone that fetches the picture from its cloud shows so, and no more once none was chosen', async () => {
  const os = jest.replaceProperty(device, 'os', 'ios');
  let cancel = () => {};
  jest.spyOn(pictures, 'pick').mockImplementationOnce(
    () =>
      new Promise((_, reject) => {
        cancel = () => reject(cancelled());
      }),
  );
  const upload = file.upload();
  expect(toasts.loading).toBeNull();
  eventBus.emit('upload_by_photo');
  expect(toasts.loading).toMatchObject({ text: '上传文件中', isBlocking: 'page' });
  cancel();
  await expect(upload).rejects.toMatchObject({ message: '' });
  expect(toasts.loading).toBeNull();
  os.restore();
});

test('a picture that the storage refuses is no success', async () => {
  sandbox().reply('cos/auth', { code: 200, data: { token: 'expired' } });
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await expect(upload).rejects.toMatchObject({ code: 400 });
  expect([toasts.loading, told()]).toEqual([null, '上传失败，请稍后再试']);
});

test('an upload that stalls is given up, in words for the user', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  setTransport((url, init) => {
    if (init?.method !== 'PUT') return sandbox().fetch(url, init);
    return new Promise((_, reject) => {
      init.signal?.addEventListener('abort', () => reject(new Error('The user aborted a request.')));
      jest.advanceTimersByTime(120_000);
    });
  });
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await expect(upload.finally(jest.useRealTimers)).rejects.toMatchObject({ code: 400 });
  expect([toasts.loading, told()]).toEqual([null, '上传失败，请稍后再试']);
});

test('the toast of an upload ends with its page, which still gets its picture', async () => {
  showScreens('HomeTab', 'UserProfile');
  const release = sandbox().hold('cos/auth');
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await until(() => toasts.loading);
  showScreens('HomeTab');
  expect(toasts.loading).toBeNull();
  release();
  expect(await upload).toMatch(/\.jpg$/);
});

test('an upload that fails once its page was left uncovers nothing that is being saved', async () => {
  showScreens('HomeTab', 'UserProfile');
  const release = sandbox().hold('cos/auth');
  sandbox().reply('cos/auth', { code: 400 });
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await until(() => toasts.loading);
  showScreens('HomeTab');
  let save = () => {};
  const saving = new Base().fetchWith('save', () => new Promise<void>((done) => (save = done)));
  await until(() => toasts.loading);
  release();
  await expect(upload).rejects.toMatchObject({ code: 400 });
  expect([told(), toasts.loading?.isBlocking]).toEqual(['上传失败，请稍后再试', true]);
  save();
  await saving;
});

const choose = () => {
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  return upload;
};

test.each([
  ['picture', choose],
  ['face', () => file.resize('file:///face.jpg')],
])('a %s that was given up is for nobody, and takes none along that a draft waits for', async (_, send) => {
  const release = sandbox().hold('cos/auth');
  const ofDraft = choose();
  await until(() => toasts.loading);
  const givenUp = send();
  file.drop();
  release();
  await expect(givenUp).rejects.toMatchObject({ stale: true });
  expect(await ofDraft).toMatch(/\.jpg$/);
});

test('the toast of an upload outlasts work in the background', async () => {
  const release = sandbox().hold('cos/auth');
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await until(() => toasts.loading);
  await new Base().baseFetch('refresh', () => true);
  expect(toasts.loading).toMatchObject({ text: '上传文件中', isBlocking: 'page' });
  release();
  await upload;
  expect(toasts.loading).toBeNull();
});

test.each([
  ['a picture', () => file.upload()],
  ['a face', () => file.resize('file:///face.jpg')],
  ['a video', () => file.uploadVideo('file:///a.mp4', { abort: new AbortController(), onProgress() {} })],
])('%s that arrives after the sign-out is not for whoever signs in next', async (_, send) => {
  const release = sandbox().hold('cos/auth');
  const stored = send();
  eventBus.emit('upload_by_photo');
  await until(() => sandbox().sent('cos/auth').length);
  signedIn(sandbox(), 2);
  release();
  await expect(stored).rejects.toMatchObject({ stale: true });
  expect(told()).toBeUndefined();
});
