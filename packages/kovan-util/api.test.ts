import { device } from 'kovan-platform/device';
import { createNew, setTransport } from './api';

const json = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });
const base = 'http://localhost:8090/b/v1/';

/** Creates a client whose requests get these responses, one after the other. The last one is repeated. */
function clientWith(...answers: (Response | Error | (() => Promise<Response>))[]) {
  const sent: { url: URL; init: RequestInit }[] = [];
  setTransport(async (url, init) => {
    sent.push({ url: new URL(url), init });
    const answer = answers.length > 1 ? answers.shift()! : answers[0];
    if (answer instanceof Error) throw answer;
    return answer instanceof Response ? answer.clone() : answer();
  });
  const client = createNew();
  client.setBaseUrl(base);
  const toasts: string[] = [];
  client.setToast((text) => toasts.push(text));
  return { client, sent, toasts };
}

afterEach(() => setTransport());

const broken = new TypeError('Failed to fetch');

test.each([
  [
    'a bad request',
    json({ code: 400, message: '参数错误' }),
    { message: '参数错误', isBadRequest: true, isCommonError: true },
  ],
  ['no permission', json({ code: 403, message: '无权限' }), { message: '无权限', isNotPermission: true }],
  [
    'an envelope with capitalised keys',
    json({ Code: 404, Message: '没有' }),
    { message: '没有', isNotFound: true },
  ],
  [
    'a question for the user',
    json({ code: 301, message: '请确认', data: { mode: 1 } }),
    { code: 301, data: { mode: 1 }, isCommonError: true },
  ],
  [
    'an HTTP error with an envelope',
    json({ code: 500, message: '服务异常' }, 500),
    { message: '服务异常', isServerError: true },
  ],
  [
    "an error in the server's code",
    json({ code: 0, message: 'Internal Server Error', status: 500 }, 500),
    { message: 'Internal Server Error', isServerError: true },
  ],
  [
    'an HTTP error without an envelope',
    new Response('<html>', { status: 502 }),
    { message: '网络出问题啦~', code: 502, isServerError: true },
  ],
  [
    'a response that is not an envelope',
    new Response('hello'),
    { message: '网络出问题啦~', isNetWorkError: true },
  ],
  ['a broken connection', broken, { message: '网络异常，请稍后再试~', code: 504, isNetWorkError: true }],
  [
    'a broken connection on a phone',
    new Error('fetch failed: Unable to resolve host'),
    { message: '网络异常，请稍后再试~', code: 504, isNetWorkError: true },
  ],
] as const)('the failure of a request: %s', async (_, answer, failure) => {
  const { client, toasts } = clientWith(answer as Response);
  await expect(client.getApi('stadium/info')).rejects.toMatchObject(failure);
  expect(client.resultOf('stadium/info')).toMatchObject({ pending: false, succeed: false });
  const isTransport = 'message' in failure && failure.message.startsWith('网络');
  expect(toasts).toEqual(isTransport ? ['网络连接错误！'] : []);
});

test('a response without data resolves to null, because undefined means that there is no response yet', async () => {
  const { client } = clientWith(
    json({ code: 200, data: null }),
    json({ Code: 200, Data: null }),
    json({ code: 200 }),
  );
  for (let count = 0; count < 3; count++)
    await expect(client.getApi('vip-card/list')).resolves.toMatchObject({ data: null });
});

test('a slow response ends in a timeout', async () => {
  const { client } = clientWith(() => new Promise(() => {}));
  await expect(client.getApi('stadium/info', {}, { timeout: 10 })).rejects.toMatchObject({
    message: '网络异常，请稍后再试~',
    isNetWorkTimeout: true,
  });
});

test('retryTime repeats the request while the connection is broken, and shows one toast', async () => {
  const { client, sent, toasts } = clientWith(broken, broken, json({ code: 200, data: 1 }));
  await expect(client.getApi('stadium/list', { retryTime: 3 })).resolves.toMatchObject({ data: 1 });
  expect(sent).toHaveLength(3);
  const down = clientWith(broken);
  await expect(down.client.getApi('stadium/list', { retryTime: 9 })).rejects.toThrow();
  expect(down.sent).toHaveLength(3);
  expect([...toasts, ...down.toasts]).toEqual(['网络连接错误！']);
});

test('a quiet request shows no toast if the connection is broken', async () => {
  const { client, toasts } = clientWith(broken);
  await expect(client.postApi('log/add', {}, { quiet: true })).rejects.toMatchObject({
    isNetWorkError: true,
  });
  expect(toasts).toEqual([]);
});

test('GET and POST requests each have their own format for lists and records', async () => {
  const { client, sent } = clientWith(json({ code: 200 }));
  const fields = { ids: [1, 2], none: [], gone: null, rule: { status: 1 } };
  await client.getApi('a', fields);
  await client.postApi('a', fields);
  expect(sent[0].url.searchParams.getAll('ids[]')).toEqual(['1', '2']);
  const form = new URLSearchParams(sent[1].init.body as string);
  expect(['ids[0]', 'ids[1]', 'rule[status]'].map((name) => form.get(name))).toEqual(['1', '2', '1']);
  expect([...form.keys()].filter((name) => /none|gone/.test(name))).toEqual([]);
  expect(form.get('is_master')).toBe('1');
});

test.each([
  ['android', 'no-store, no-cache'],
  ['web', undefined],
] as const)('responses are never cached (%s)', async (os, header) => {
  const mockedOs = jest.replaceProperty(device, 'os', os);
  const { client, sent } = clientWith(json({ code: 200 }));
  await client.getApi('stadium/info');
  mockedOs.restore();
  expect(sent[0].init).toMatchObject({ cache: 'no-store' });
  expect((sent[0].init.headers as Record<string, string>)['Cache-Control']).toBe(header);
});

test('other hosts get neither token nor device data, and a sign-in request gets no token', async () => {
  const { client, sent } = clientWith(json({ code: 200 }));
  client.setToken('secret');
  client.setParams({ extra: 1 });
  await client.getApi('http://ads.example/click', { id: 7 });
  await client.postApi('stadium-user/login', {}, { headers: { Authorization: '' } });
  await client.getApi('stadium/info');
  const headers = sent.map(({ init }) => (init.headers as Record<string, string>).Authorization);
  expect(headers).toEqual([undefined, '', 'Bearer secret']);
  expect(sent[0].url.search).toBe('?id=7');
  expect(sent[2].url.searchParams.get('extra')).toBe('1');
});

test('a response that rejects the token signs out its own user, but never the next one', async () => {
  const refusal = json({ code: 403, message: '账号在其他设备登录' });
  const { client } = clientWith(refusal);
  const logout = jest.fn();
  client.setLogout(logout);
  client.setToken('first');
  await expect(client.getApi('bill/list')).rejects.toMatchObject({ code: 403 });
  expect(logout).toHaveBeenCalledWith('账号在其他设备登录');

  const lateRequest = client.getApi('bill/list');
  await Promise.resolve();
  await Promise.resolve();
  client.setToken('second');
  await expect(lateRequest).rejects.toMatchObject({ stale: true, message: '' });
  expect(logout).toHaveBeenCalledTimes(1);
});

test('a request sent before signing in still gets its response, but never signs the user out', async () => {
  let respond = () => {};
  const signIn = new Promise<void>((resolve) => {
    respond = resolve;
  });
  const { client, sent } = clientWith(
    () => signIn.then(() => json({ code: 200, data: '1.1.0' })),
    () => signIn.then(() => json({ code: 403, message: '账号未登录' })),
  );
  const logout = jest.fn();
  client.setLogout(logout);
  const [version, refused] = [client.getApi('app-versions/recent'), client.getApi('bill/list')];
  while (sent.length < 2) await Promise.resolve();
  client.setToken('first');
  respond();
  await expect(version).resolves.toMatchObject({ data: '1.1.0' });
  await expect(refused).rejects.toMatchObject({ code: 403 });
  expect(logout).not.toHaveBeenCalled();
});

test('the debug trace has no secrets, and neither parameters nor data of confidential requests', async () => {
  const { client } = clientWith(
    json({ code: 200, data: { token: 'answered-token' } }),
    json({ code: 200, data: [{ username: '周教练' }] }),
  );
  const traces: unknown[] = [];
  client.setAfter((trace) => traces.push(trace));
  await client.postApi('stadium-user/login', { mobile: '13800000001', password: 'kovan123' });
  await client.getApi('stadium-auth-user/list', { mobile: '13900020004' }, { confidential: true });
  const text = JSON.stringify(traces);
  expect(text).toContain('13800000001');
  expect(text).toContain('stadium-auth-user/list');
  expect(text).not.toMatch(/answered-token|kovan123|周教练|13900020004/);
});

test('the debug trace keeps only the start of a long list, but the caller gets all of it', async () => {
  const rows = Array.from({ length: 2000 }, (_, id) => ({ id }));
  const { client } = clientWith(json({ code: 200, data: { rows } }));
  const traces: any[] = [];
  client.setAfter((trace) => traces.push(trace));
  const { data } = await client.getApi<{ rows: object[] }>('bill/list');
  expect(data.rows).toEqual(rows);
  expect(traces[0].response.data.rows).toEqual([...rows.slice(0, 30), '[... +1970]']);
});
