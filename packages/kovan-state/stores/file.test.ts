import { device } from 'kovan-platform/device';
import { cancelled } from 'kovan-platform/error';
import { pictures } from 'kovan-platform/pictures';
import { simulation } from 'kovan-platform/testing';
import { setTransport } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { settings } from 'kovan-util/settings';
import { currentToast, showScreens, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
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
  signInAs(sandbox(), 1);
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
  const response = await sandbox().fetch(address);
  expect([response.status, await response.text()]).toEqual([200, `file:///small.${ext}`]);
  expect(response.headers.get('Content-Type')).toBe(kind);
  expect(toasts.loading).toBeNull();
  // Both temporary files are removed: the resized picture, and the copy that the picker has made.
  expect(simulation.callsOf('files.remove')).toEqual([[`file:///small.${ext}`], ['file:///picture.jpg']]);
});

test('pictures that two phones upload in the same millisecond do not replace each other', async () => {
  const token = sandbox().world.signIn(sandbox().world.users[0]);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const uploads = ['file:///mine.jpg', 'file:///yours.jpg'].map((picture) => {
    let upload: Promise<{ data: string }>;
    // Each phone has modules of its own.
    jest.isolateModules(() => {
      const { setBaseUrl, setToken } = require('kovan-util/api');
      setBaseUrl(settings.environments.正式.api);
      setToken(token);
      upload = require('kovan-util/objectStorage').uploadQcloudCos(picture, 'photo');
    });
    return upload!;
  });
  const paths = (await Promise.all(uploads)).map(({ data }) => data);
  clock.mockRestore();
  const stored = paths.map(async (path) => (await sandbox().fetch(file.commonUrl(path))).text());
  expect(await Promise.all(stored)).toEqual(['file:///mine.jpg', 'file:///yours.jpg']);
});

test('the signing videos of the venues can be watched', async () => {
  const paths = sandbox().world.venues.flatMap(({ detail }) => detail?.sign_video || []);
  const videos = await Promise.all(paths.map(async (path) => sandbox().fetch(await file.secretUrl(path))));
  expect(videos.map(({ status }) => status)).toEqual(paths.map(() => 200));
  expect(paths).not.toEqual([]);
});

test('cancelling rejects silently, and a second upload cancels the first', async () => {
  const [first, second] = [file.upload('营业执照'), file.upload('身份证')];
  await expect(first).rejects.toMatchObject({ message: '' });
  sheets[1].onCancel();
  await expect(second).rejects.toMatchObject({ message: '' });
  eventBus.emit('upload_by_camera');
  expect(sandbox().sent()).toEqual([]);
});

test('an iPhone shows the loading toast while a picture is being chosen, and closes it if none is', async () => {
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

test('an upload that the storage refuses fails with a message', async () => {
  sandbox().reply('cos/auth', { code: 200, data: { token: 'expired' } });
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await expect(upload).rejects.toMatchObject({ code: 400 });
  expect([toasts.loading, currentToast()]).toEqual([null, '上传失败，请稍后再试']);
});

test('an upload that stalls is aborted, with a message for the user', async () => {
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
  expect([toasts.loading, currentToast()]).toEqual([null, '上传失败，请稍后再试']);
});

test('the toast of an upload closes with its page, but the upload still finishes', async () => {
  showScreens('HomeTab', 'UserProfile');
  const release = sandbox().holdReplies('cos/auth');
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await waitUntil(() => toasts.loading);
  showScreens('HomeTab');
  expect(toasts.loading).toBeNull();
  release();
  expect(await upload).toMatch(/\.jpg$/);
});

test('an upload that fails after its page was left does not unblock a page that is saving', async () => {
  showScreens('HomeTab', 'UserProfile');
  const release = sandbox().holdReplies('cos/auth');
  sandbox().reply('cos/auth', { code: 400 });
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await waitUntil(() => toasts.loading);
  showScreens('HomeTab');
  let save = () => {};
  const saving = new Base().fetchWith('save', () => new Promise<void>((done) => (save = done)));
  await waitUntil(() => toasts.loading);
  release();
  await expect(upload).rejects.toMatchObject({ code: 400 });
  expect([currentToast(), toasts.loading?.isBlocking]).toEqual(['上传失败，请稍后再试', true]);
  save();
  await saving;
});

const uploadPhoto = () => {
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  return upload;
};

test.each([
  ['picture', uploadPhoto],
  ['face', () => file.resize('file:///face.jpg')],
])('discarding the upload of a %s does not stop an earlier one for a draft', async (_, send) => {
  const release = sandbox().holdReplies('cos/auth');
  const draftUpload = uploadPhoto();
  await waitUntil(() => toasts.loading);
  const droppedUpload = send();
  file.discardUpload();
  release();
  await expect(droppedUpload).rejects.toMatchObject({ stale: true });
  expect(await draftUpload).toMatch(/\.jpg$/);
});

test('the toast of an upload stays open when work in the background ends', async () => {
  const release = sandbox().holdReplies('cos/auth');
  const upload = file.upload();
  eventBus.emit('upload_by_photo');
  await waitUntil(() => toasts.loading);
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
])('%s whose upload finishes after signing out is not given to the next user', async (_, send) => {
  const release = sandbox().holdReplies('cos/auth');
  const upload = send();
  eventBus.emit('upload_by_photo');
  await waitUntil(() => sandbox().sent('cos/auth').length);
  signInAs(sandbox(), 2);
  release();
  await expect(upload).rejects.toMatchObject({ stale: true });
  expect(currentToast()).toBeUndefined();
});
