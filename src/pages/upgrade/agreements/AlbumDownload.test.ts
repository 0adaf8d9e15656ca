import { capture } from 'kovan-platform/capture';
import { rootStore } from 'kovan-state/rootStore';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { AlbumDownload } from './AlbumDownload';

const sandbox = useSandbox();
assembleStores();

/** Names of pictures: those that reached the album, all that were tried, and those that don't get there. */
let album: string[];
let tries: string[];
let broken: string[];

beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 102, alias_id: 'a102' });
  album = [];
  tries = [];
  broken = [];
  jest.spyOn(capture, 'save').mockImplementation(async (_, name = '') => {
    tries.push(name);
    if (broken.includes(name)) throw new Error('ENOSPC');
    album.push(name);
  });
});
const whole = ['ai_0_example.png', ...[1, 2, 3, 4, 5, 6].map((page) => `ai_${page}.png`)];
const isDone = () => rootStore.stadium.getCacheWithStadiumId('stadiumCooperationConfirmInvest', false);

it('goes on behind what was saved, on the same screen and on the next one', async () => {
  const first = new AlbumDownload();
  broken = ['ai_3.png'];
  expect(await first.run()).toBe(false);
  expect([first.page, first.total, first.hasFailed]).toEqual([3, 6, true]);
  expect(tries.filter((name) => name === 'ai_3.png')).toHaveLength(4);
  expect(album).toEqual(['ai_0_example.png', 'ai_1.png', 'ai_2.png']);

  broken = ['ai_5.png'];
  expect(await first.run()).toBe(false);
  expect(await isDone()).toBe(false);

  broken = [];
  expect(await new AlbumDownload().run()).toBe(true);
  expect(album).toEqual(whole);
  expect(await isDone()).toBe(true);
});

it('stops behind the picture under way when its screen is left, and the next screen goes on there', async () => {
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

it('leaves out a page that the servers list without having it', async () => {
  const items = ['/print-1.png', '', null, '/print-2.png'].map((item_value) => ({ item_value }));
  sandbox().reply('options/items', { code: 200, data: { ...items } });
  const download = new AlbumDownload();
  expect([await download.run(), download.total, await isDone()]).toEqual([true, 2, true]);
  expect(album).toEqual(['ai_0_example.png', 'ai_1.png', 'ai_2.png']);
});

it('saves nothing while the list is unknown, and the guide alone where there is none', async () => {
  const download = new AlbumDownload();
  sandbox().reply('options/items', { code: 500, message: '服务器忙' });
  await expect(download.run()).rejects.toMatchObject({ message: '服务器忙' });
  expect([told(), album, await isDone()]).toEqual(['服务器忙', [], false]);

  sandbox().reply('options/items', { code: 200, data: {} });
  expect([await download.run(), album, await isDone()]).toEqual([true, ['ai_0_example.png'], true]);
});
