import { device } from 'kovan-platform/device';
import { pictures } from 'kovan-platform/pictures';
import { resetPlatform, simulation } from 'kovan-platform/testing';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import type { OutgoingMessage, Room } from '../types';
import { attachPictures, attachVideo } from './attach';
import { Composer } from './Composer';
import { kindOf, messageOf } from './media';

beforeEach(resetPlatform);
afterEach(jest.restoreAllMocks);

test('a text is trimmed and sent once, and stays in the input if the room refuses it', () => {
  const sent: OutgoingMessage[] = [];
  let isJoined = false;
  const room = {
    send: (message: OutgoingMessage) => isJoined && sent.push(message) > 0,
  } as Partial<Room> as Room;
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

test('emoji are inserted at the cursor, but not beyond the maximum length of a text', () => {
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
])('finds the cursor ("|") when the text changes from "%s" to "%s"', (before, after) => {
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
])('the media type of the file %s: %s', (name, kind) => {
  expect(kindOf(name)).toBe(kind);
});

const large = { width: 1081, height: 500 };

test.each([
  ['a large photo is made smaller', 'a.jpg', large, 1],
  ['a photo that fits stays as it is', 'a.png', { width: 1080, height: 1080 }, 0],
  ['a GIF stays as it is, because it may be animated', 'a.gif', large, 0],
])('%s', async (_, name, size, resized) => {
  simulation.answer('pictures.sizeOf', 'succeed', size);
  expect(await messageOf({ uri: `file:///${name}` })).toEqual({
    image: { path: `file:///${name}`, filename: name, ...size },
  });
  expect(simulation.callsOf('pictures.resize')).toHaveLength(resized);
  // The original is removed once a smaller copy replaces it.
  expect(simulation.callsOf('files.remove')).toHaveLength(resized);
});

test.each([
  ['web', undefined],
  ['ios', '请稍等'],
] as const)(
  '%s: the loading text is "%s" while the album is open, and cancelling shows no error',
  async (os, shown) => {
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
  },
);

test('the recorder closes before the video is ready, so that it closes no screen opened meanwhile', async () => {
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

test('explains why a file cannot be sent', async () => {
  const maxSize = 5 * 1024 * 1024;
  const picture = { uri: 'file:///a.jpg', name: '球场.jpg' };
  expect(await messageOf({ ...picture, size: maxSize })).toHaveProperty('image');
  expect(await messageOf({ ...picture, size: maxSize + 1 })).toBe(
    '球场.jpg文件过大，大小不超过5M，当前大小：5.00M',
  );
  expect(await messageOf({ uri: 'file:///a.bmp' })).toBe('文件格式不正确');
  simulation.answer('video.pictureOf', 'fail');
  expect(await messageOf({ uri: 'file:///a.mov' })).toBe('获取视频文件失败');
});
