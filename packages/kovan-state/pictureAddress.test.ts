import { now, setClock } from 'kovan-util/clock';
import { signedIn, useSandbox } from '../../sandbox/testing';
import { Base } from './Base';
import { pictureAddress } from './pictureAddress';
import { rootStore } from './rootStore';
import { FileStore } from './stores/file';

const sandbox = useSandbox();
rootStore.addMulti({ file: new FileStore(), user: new Base() as any });
const asked = () => sandbox().sent('cos/auth').length;

beforeEach(() => {
  signedIn(sandbox(), 1);
});

test.each([
  ['/2021/03/09/1.jpg', 'http://localhost:8090/common-bucket/2021/03/09/1.jpg'],
  ['https://other.test/1.jpg', 'https://other.test/1.jpg'],
  ['', ''],
])('a common picture has its address at once: %s', async (path, address) => {
  expect(await pictureAddress(path)).toBe(address);
  expect(asked()).toBe(0);
});

test('a private picture is signed once a person, and again when the signature may have ended', async () => {
  const path = '/2021/03/09/2.jpg';
  const [address] = await Promise.all([pictureAddress(path, true), pictureAddress(path, true)]);
  expect(address).toMatch(/private-bucket\/2021\/03\/09\/2\.jpg\?.*signature/);
  expect((await sandbox().fetch(address)).status).toBe(200);
  expect(asked()).toBe(1);

  signedIn(sandbox(), 2);
  await pictureAddress(path, true);
  expect(asked()).toBe(2);

  const later = now().add(10, 'minute');
  setClock(() => later.valueOf());
  await pictureAddress(path, true);
  expect(asked()).toBe(3);
});

test('a signature that was refused is asked for again', async () => {
  const path = '/2021/03/09/3.jpg';
  sandbox().reply('cos/auth', { code: 500, message: '' }, { code: 200, data: { token: 'sign' } });
  await expect(pictureAddress(path, true)).rejects.toMatchObject({ message: expect.any(String) });
  expect(await pictureAddress(path, true)).toMatch(/\?sign$/);
});
