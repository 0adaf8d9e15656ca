import { now, setClock } from 'kovan-util/clock';
import { signInAs, useSandbox } from '../../sandbox/testing';
import { Base } from './Base';
import { pictureUrl } from './pictureUrl';
import { rootStore } from './rootStore';
import { FileStore } from './stores/file';

const sandbox = useSandbox();
rootStore.addMulti({ file: new FileStore(), user: new Base() as any });
const signatureRequests = () => sandbox().sent('cos/auth').length;

beforeEach(() => {
  signInAs(sandbox(), 1);
});

test.each([
  ['/2021/03/09/1.jpg', 'http://localhost:8090/common-bucket/2021/03/09/1.jpg'],
  ['https://other.test/1.jpg', 'https://other.test/1.jpg'],
  ['', ''],
])('the URL of a public picture needs no request: %s', async (path, address) => {
  expect(await pictureUrl(path)).toBe(address);
  expect(signatureRequests()).toBe(0);
});

test('a private picture is signed once per user, and again when the signature may have expired', async () => {
  const path = '/2021/03/09/2.jpg';
  const [address] = await Promise.all([pictureUrl(path, true), pictureUrl(path, true)]);
  expect(address).toMatch(/private-bucket\/2021\/03\/09\/2\.jpg\?.*signature/);
  expect((await sandbox().fetch(address)).status).toBe(200);
  expect(signatureRequests()).toBe(1);

  signInAs(sandbox(), 2);
  await pictureUrl(path, true);
  expect(signatureRequests()).toBe(2);

  const later = now().add(10, 'minute');
  setClock(() => later.valueOf());
  await pictureUrl(path, true);
  expect(signatureRequests()).toBe(3);
});

test('a signature is requested again if the first request failed', async () => {
  const path = '/2021/03/09/3.jpg';
  sandbox().reply('cos/auth', { code: 500, message: '' }, { code: 200, data: { token: 'sign' } });
  await expect(pictureUrl(path, true)).rejects.toMatchObject({ message: expect.any(String) });
  expect(await pictureUrl(path, true)).toMatch(/\?sign$/);
});
