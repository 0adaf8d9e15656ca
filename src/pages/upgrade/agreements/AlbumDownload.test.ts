import { capture } from 'kovan-platform/capture';
import { rootStore } from 'kovan-state/rootStore';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { currentToast, signInAs, useSandbox } from '../../../../sandbox/testing';
import { AlbumDownload } from './AlbumDownload';

const sandbox = useSandbox();
assembleStores();

/** File names: those saved to the album, all attempts in order, and those that fail to save. */
let album: string[];
let attempts: string[];
let failing: string[];

beforeEach(() => {
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 102, alias_id: 'a102' });
  album = [];
  attempts = [];
  failing = [];
  jest.spyOn(capture, 'save').mockImplementation(async (_, name = '') => {
    attempts.push(name);
    if (failing.includes(name)) throw new Error('ENOSPC');
    album.push(name);
  });
});
const whole = ['ai_0_example.png', ...[1, 2, 3, 4, 5, 6].map((page) => `ai_${page}.png`)];
const isDone = () => rootStore.stadium.getCacheWithStadiumId('stadiumCooperationConfirmInvest', false);

it('continues after the last saved picture, on the same screen and on the next one', async () => {
  const first = new AlbumDownload();
  failing = ['ai_3.png'];
  expect(await first.run()).toBe(false);
  expect([first.page, first.total, first.hasFailed]).toEqual([3, 6, true]);
  expect(attempts.filter((name) => name === 'ai_3.png')).toHaveLength(4);
  expect(album).toEqual(['ai_0_example.png', 'ai_1.png', 'ai_2.png']);

  failing = ['ai_5.png'];
  expect(await first.run()).toBe(false);
  expect(await isDone()).toBe(false);

  failing = [];
  expect(await new AlbumDownload().run()).toBe(true);
  expect(album).toEqual(whole);
  expect(await isDone()).toBe(true);
});

it('stops after the current picture when its screen closes, and the next screen continues there', async () => {
  const left = new AlbumDownload();
  let next: Promise<boolean> | undefined;
  jest.mocked(capture.save).mockImplementationOnce(async (_, name = '') => {
    left.stop();
    next = new AlbumDownload().run();
    await delay(50);
    album.push(name);
  });
  expect([await left.run(), await next]).toEqual([false, true]);
  expect(album).toEqual(whole);
});

it('skips listed pages that have no file', async () => {
  const items = ['/print-1.png', '', null, '/print-2.png'].map((item_value) => ({ item_value }));
  sandbox().reply('options/items', { code: 200, data: { ...items } });
  const download = new AlbumDownload();
  expect([await download.run(), download.total, await isDone()]).toEqual([true, 2, true]);
  expect(album).toEqual(['ai_0_example.png', 'ai_1.png', 'ai_2.png']);
});

it('saves nothing if the list fails to load, and only the guide if the list is empty', async () => {
  const download = new AlbumDownload();
  sandbox().reply('options/items', { code: 500, message: '服务器忙' });
  await expect(download.run()).rejects.toMatchObject({ message: '服务器忙' });
  expect([currentToast(), album, await isDone()]).toEqual(['服务器忙', [], false]);

  sandbox().reply('options/items', { code: 200, data: {} });
  expect([await download.run(), album, await isDone()]).toEqual([true, ['ai_0_example.png'], true]);
});
