import { device } from 'kovan-platform/device';
import { createNew, setTransport } from './api';

const json = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });
const base = 'http://localhost:8090/b/v1/';

/** A client whose requests are answered one after the other; the last answer stays. */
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
  ['capitalised keys', json({ Code: 404, Message: '没有' }), { message: '没有', isNotFound: true }],
  [
    'a business prompt',
    json({ code: 301, message: '请确认', data: { mode: 1 } }),
    { code: 301, data: { mode: 1 }, isCommonError: true },
  ],
  [
    'an HTTP error with an envelope',
    json({ code: 500, message: '服务异常' }, 500),
    { message: '服务异常', isServerError: true },
  ],
  [
    'an HTTP error without one',
    new Response('<html>', { status: 502 }),
    { message: '网络出问题啦~', code: 502, isServerError: true },
  ],
  ['a reply that is no envelope', new Response('hello'), { message: '网络出问题啦~', isNetWorkError: true }],
  ['a broken line', broken, { message: '网络异常，请稍后再试~', code: 504, isNetWorkError: true }],
  [
    'a broken line on a phone',
    new Error('fetch failed: Unable to resolve host'),
    { message: '网络异常，请稍后再试~', code: 504, isNetWorkError: true },
  ],
] as const)('%s', async (_, answer, failure) => {
  const { client, toasts } = clientWith(answer as Response);
  await expect(client.getApi('stadium/info')).rejects.toMatchObject(failure);
  expect(client.resultOf('stadium/info')).toMatchObject({ pending: false, succeed: false });
  const isTransport = 'message' in failure && failure.message.startsWith('网络');
  expect(toasts).toEqual(isTransport ? ['网络连接错误！'] : []);
});

test('an answer of nothing is null: undefined would be no answer yet', async () => {
  const { client } = clientWith(
    json({ code: 200, data: null }),
    json({ Code: 200, Data: null }),
    json({ code: 200 }),
  );
  for (let asked = 0; asked < 3; asked++)
    await expect(client.getApi('vip-card/list')).resolves.toMatchObject({ data: null });
});

test('a slow reply ends as a time-out', async () => {
  const { client } = clientWith(() => new Promise(() => {}));
  await expect(client.getApi('stadium/info', {}, { timeout: 10 })).rejects.toMatchObject({
    message: '网络异常，请稍后再试~',
    isNetWorkTimeout: true,
  });
});

test('retryTime sends again while the line is broken, and complains once', async () => {
  const { client, sent, toasts } = clientWith(broken, broken, json({ code: 200, data: 1 }));
  await expect(client.getApi('stadium/list', { retryTime: 3 })).resolves.toMatchObject({ data: 1 });
  expect(sent).toHaveLength(3);
  const down = clientWith(broken);
  await expect(down.client.getApi('stadium/list', { retryTime: 9 })).rejects.toThrow();
  expect(down.sent).toHaveLength(3);
  expect([...toasts, ...down.toasts]).toEqual(['网络连接错误！']);
});

test('of what nobody has asked for a broken line is not told', async () => {
  const { client, toasts } = clientWith(broken);
  await expect(client.postApi('log/add', {}, { quiet: true })).rejects.toMatchObject({
    isNetWorkError: true,
  });
  expect(toasts).toEqual([]);
});

test('lists and records are written the way that each method has', async () => {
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
] as const)('nothing on the way keeps an answer (%s)', async (os, header) => {
  const own = jest.replaceProperty(device, 'os', os);
  const { client, sent } = clientWith(json({ code: 200 }));
  await client.getApi('stadium/info');
  own.restore();
  expect(sent[0].init).toMatchObject({ cache: 'no-store' });
  expect((sent[0].init.headers as Record<string, string>)['Cache-Control']).toBe(header);
});

test('token and device data go to the own hosts only, and not with a sign-in call', async () => {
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

test('an account refusal signs out once, and never the next person', async () => {
  const refusal = json({ code: 403, message: '账号在其他设备登录' });
  const { client } = clientWith(refusal);
  const logout = jest.fn();
  client.setLogout(logout);
  client.setToken('first');
  await expect(client.getApi('bill/list')).rejects.toMatchObject({ code: 403 });
  expect(logout).toHaveBeenCalledWith('账号在其他设备登录');

  const late = client.getApi('bill/list');
  await Promise.resolve();
  await Promise.resolve();
  client.setToken('second');
  await expect(late).rejects.toMatchObject({ stale: true, message: '' });
  expect(logout).toHaveBeenCalledTimes(1);
});

test('what was asked before the sign-in is answered after it, but signs nobody out', async () => {
  let answer = () => {};
  const signIn = new Promise<void>((resolve) => {
    answer = resolve;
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
  answer();
  await expect(version).resolves.toMatchObject({ data: '1.1.0' });
  await expect(refused).rejects.toMatchObject({ code: 403 });
  expect(logout).not.toHaveBeenCalled();
});

test('the trace holds no secrets, and of people from outside nothing at all', async () => {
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

test('the trace keeps the beginning of a long list, whoever asked gets all of it', async () => {
  const rows = Array.from({ length: 2000 }, (_, id) => ({ id }));
  const { client } = clientWith(json({ code: 200, data: { rows } }));
  const traces: any[] = [];
  client.setAfter((trace) => traces.push(trace));
  const { data } = await client.getApi<{ rows: object[] }>('bill/list');
  expect(data.rows).toEqual(rows);
  expect(traces[0].answer.data.rows).toEqual([...rows.slice(0, 30), '[... +1970]']);
});
