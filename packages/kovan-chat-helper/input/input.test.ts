import { device } from 'kovan-platform/device';
import { pictures } from 'kovan-platform/pictures';
import { resetPlatform, simulation } from 'kovan-platform/testing';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import type { Outgoing, Room } from '../types';
import { attachPictures, attachVideo } from './attach';
import { Composer } from './Composer';
import { kindOf, messageOf } from './media';

beforeEach(resetPlatform);
afterEach(jest.restoreAllMocks);

test('a text is sent once, without the blanks around it, and stays when the room refuses it', () => {
  const sent: Outgoing[] = [];
  let isJoined = false;
  const room = { send: (message: Outgoing) => isJoined && sent.push(message) > 0 } as Partial<Room> as Room;
  const composer = new Composer();
  composer.write(' 明天见 ');
  composer.send(room);
  expect(composer.text).toBe(' 明天见 ');
  isJoined = true;
  composer.send(room);
  composer.send(room);
  composer.write('  ');
  composer.send(room);
  expect([sent, composer.text]).toEqual([[{ text: '明天见' }], '  ']);
});

test('emoji follow each other from where the cursor stands, and no further than a text may grow', () => {
  const composer = new Composer();
  composer.write('明天见', 2);
  for (const emoji of ['😃', '👍']) composer.insert(emoji);
  expect(composer).toMatchObject({ text: '明天😃👍见', caret: 6 });
  composer.write('长'.repeat(499));
  composer.insert('😃');
  expect(composer.text).toHaveLength(499);
});

test.each([
  ['', '好的|'],
  ['好|', '好好|'],
  ['|好', '好|好'],
  ['明天|见', '明天晚上|见'],
  ['明天晚上|见', '明|见'],
  ['明天见|', '不去了|'],
])('"%s" that becomes "%s" without keys has its cursor there', (before, after) => {
  const composer = new Composer();
  const textOf = (shown: string) => shown.replace('|', '');
  composer.write(textOf(before), before.indexOf('|'));
  composer.type(textOf(after));
  composer.insert('😃');
  expect(composer.text).toBe(after.replace('|', '😃'));
});

test.each([
  ['a.jpg', 'image'],
  ['a.mp4.JPEG', 'image'],
  ['a.png', 'image'],
  ['a.gif', 'image'],
  ['a.jpg.mp4', 'video'],
  ['IMG_1.MOV', 'video'],
  ['a.heic', undefined],
  ['jpg/a', undefined],
])('%s is of the kind %s', (name, kind) => {
  expect(kindOf(name)).toBe(kind);
});

const large = { width: 1081, height: 500 };

test.each([
  ['a large photo is made smaller', 'a.jpg', large, 1],
  ['one that fits is left alone', 'a.png', { width: 1080, height: 1080 }, 0],
  ['a GIF may move', 'a.gif', large, 0],
])('%s', async (_, name, size, resized) => {
  simulation.answer('pictures.sizeOf', 'succeed', size);
  expect(await messageOf({ uri: `file:///${name}` })).toEqual({
    image: { path: `file:///${name}`, filename: name, ...size },
  });
  expect(simulation.callsOf('pictures.resize')).toHaveLength(resized);
  // Only the smaller one shows from here on.
  expect(simulation.callsOf('files.remove')).toHaveLength(resized);
});

test.each([
  ['web', undefined],
  ['ios', '请稍等'],
] as const)('%s: the album shows over "%s", and choosing nothing is silent', async (os, shown) => {
  jest.replaceProperty(device, 'os', os);
  const tapAlertBase = jest.fn();
  rootStore.addMulti({ alert: Object.assign(new Base(), { tapAlertBase }) as any });
  jest.spyOn(pictures, 'pickMany').mockImplementationOnce(async () => {
    expect(toasts.loading?.text).toBe(shown);
    return [{ uri: 'file:///a.jpg' }];
  });
  const send = jest.fn(() => true);
  const attach = () => attachPictures({ send } as Partial<Room> as Room);
  await attach();
  expect(send).toHaveBeenCalledTimes(1);
  simulation.answer('pictures.pickMany', 'cancel');
  await attach();
  expect([tapAlertBase.mock.calls, toasts.loading]).toEqual([[], null]);
  simulation.answer('pictures.pickMany', 'fail');
  await attach();
  expect(tapAlertBase).toHaveBeenCalledWith({ title: '出错啦~', contentText: '操作失败' });
});

test('the recorder closes at once: what a message opens while the video is made ready stays open', async () => {
  const goBack = jest.fn();
  rootStore.addMulti({ nav: Object.assign(new Base(), { goBack }) as any });
  const [send, navigate] = [jest.fn(() => true), jest.fn()];
  attachVideo({ send } as Partial<Room> as Room, { navigate } as any);
  const [, { onConfirmVideo }] = navigate.mock.calls[0]!;
  const ready = onConfirmVideo('file:///a.mp4', 3, { toastClose() {} });
  expect(goBack.mock.calls).toEqual([['VideoRecordPage']]);
  await ready;
  expect([send.mock.calls.length, goBack.mock.calls.length]).toEqual([1, 1]);
});

test('what can not be sent says why', async () => {
  const most = 5 * 1024 * 1024;
  const picture = { uri: 'file:///a.jpg', name: '球场.jpg' };
  expect(await messageOf({ ...picture, size: most })).toHaveProperty('image');
  expect(await messageOf({ ...picture, size: most + 1 })).toBe(
    '球场.jpg文件过大，大小不超过5M，当前大小：5.00M',
  );
  expect(await messageOf({ uri: 'file:///a.bmp' })).toBe('文件格式不正确');
  simulation.answer('video.pictureOf', 'fail');
  expect(await messageOf({ uri: 'file:///a.mov' })).toBe('获取视频文件失败');
});
