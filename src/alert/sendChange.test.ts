import { keyValue } from 'kovan-platform/keyValue';
import { simulation } from 'kovan-platform/testing';
import { addedTo } from 'kovan-state/doubts';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { toasts } from 'kovan-state/toast';
import { setLogout } from 'kovan-util/api';
import { Failure, quietly } from 'kovan-util/failure';
import { post } from 'kovan-util/service';
import { storage } from 'kovan-util/storage';
import { delay } from 'kovan-util/tools';
import { runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, told, useSandbox } from '../../sandbox/testing';
import { refuse } from '../../sandbox/types';

const sandbox = useSandbox();
assembleStores();
const { alert, alertRepeat, nav, stadium } = rootStore;
const path = 'train/publish';
const publish = post(path, { stadium_id: 101, description: '好' });
const unclear = '未收到结果，可能已提交';
const offline = new TypeError('offline');
const [reload, goOn] = [jest.fn(), jest.fn()];

const send = (more: object = {}, name = 'publish') =>
  alert.sendChange(name, { send: publish, done: '已发布', reload, ...more }).then(goOn, () => {});

const showScreen = (key: string) =>
  runInAction(() => {
    nav.topRoute = { key, name: 'HomeTab' } as typeof nav.topRoute;
  });

beforeEach(() => {
  signedIn(sandbox(), 1);
  stadium.setInfo({ id: 101 });
  showScreen('first');
  jest.clearAllMocks();
});

it.each([
  ['done', undefined, '已发布', 1],
  ['refused', { code: 400, message: '不行' }, '不行', 0],
  ['refused without a text', { code: 400 }, '操作失败，请稍后再试', 0],
  ['left without an answer', offline, unclear, 0],
  ['answered by a server in trouble', { code: 502 }, unclear, 0],
])('a change that is %s says so and reads again', async (_, reply, text, goneOn) => {
  if (reply) sandbox().reply(path, reply);
  // What is read again may fail as well, and is not to cover what became of the change.
  reload.mockImplementationOnce(() => reply === offline && alert.toast('网络出问题啦~', 'fail'));
  await Promise.all([send(), send()]);
  await settled();
  expect([told(), reload.mock.calls.length, goOn.mock.calls.length]).toEqual([text, 1, goneOn]);
  expect(sandbox().sent(path)).toHaveLength(1);
});

it('what has just been done is not covered by a broken line', async () => {
  reload.mockImplementationOnce(() => alert.toast('网络连接错误！', 'fail'));
  await send();
  await settled();
  expect(told()).toBe('已发布');
});

it.each([
  ['done', undefined, '已发布'],
  ['refused', { code: 400, message: '不行' }, '不行'],
])('a change that is %s late is told, and leaves the next screen alone', async (_, reply, text) => {
  if (reply) sandbox().reply(path, reply);
  const running = send();
  showScreen('second');
  await running;
  expect([told(), reload.mock.calls.length, goOn.mock.calls.length]).toEqual([text, 1, 0]);
});

it('a refusal shows also right after a change without an answer', async () => {
  sandbox().reply(path, offline, { code: 400, message: '不行' });
  await send();
  await send();
  expect(told()).toBe('不行');
});

it('what fails before the request has changed nothing', async () => {
  await send({ before: () => Promise.reject('断网'), once: { of: 'early', act: '发布', records: '公告' } });
  expect([told(), sandbox().sent(path).length]).toEqual(['断网', 0]);
});

it('a reply that turns out to be none is told, though it has neither code nor text', async () => {
  await send({ send: () => publish().then(() => Promise.reject(new Failure())) });
  expect(told()).toBe('操作失败，请稍后再试');
});

it('a change whose sender leaves while it is checked is given up', async () => {
  let answer = () => {};
  const before = () =>
    new Promise<void>((resolve) => {
      answer = resolve;
    });
  const running = send({ before });
  await settled();
  showScreen('second');
  answer();
  await running;
  expect([told(), sandbox().sent(path).length, goOn.mock.calls.length]).toEqual([undefined, 0, 0]);
});

describe('a change whose sender has left', () => {
  const slow = () => {
    let answer = (_?: unknown) => {};
    const promise = new Promise<any>((resolve) => {
      answer = resolve;
    });
    return { answer, read: () => promise };
  };
  const once = { of: 'slow', act: '发布', records: '公告' };

  it.each([
    ['it is checked', (read: () => Promise<any>) => ({ before: read })],
    [
      'a read of its check has a toast',
      (read) => ({ before: () => alert.fetchWith('read', () => whileHere(read())) }),
    ],
    ['the list is read', (read) => ({ once: { ...once, earlier: read } })],
  ])('has ended while %s: the next one of its name is free, and keeps its own toast', async (_, more) => {
    const { answer, read } = slow();
    send(more(read));
    await settled();
    await send();
    expect(sandbox().sent(path)).toHaveLength(0);

    showScreen('second');
    await settled();
    expect([alert.loading('publish'), alert.loading('read'), toasts.loading]).toEqual([false, false, null]);
    const release = sandbox().hold(path);
    const next = send({ message: '发布中' });
    await settled();
    // Also for one who is back by then.
    showScreen('first');
    answer();
    await settled();
    expect([alert.loading('publish'), toasts.loading?.text, alert.config.state]).toEqual([
      true,
      '发布中',
      false,
    ]);
    release();
    await next;
    expect([sandbox().sent(path).length, alert.loading('publish'), toasts.loading]).toEqual([1, false, null]);
  });

  it('stays busy once its request is out', async () => {
    const release = sandbox().hold(path);
    const running = send({ before: () => true });
    await settled();
    showScreen('second');
    await settled();
    await send();
    release();
    await running;
    expect([told(), sandbox().sent(path).length, goOn.mock.calls.length]).toEqual(['已发布', 1, 0]);
  });

  it('tells him that it was done', async () => {
    sandbox().reply(path, () => showScreen('second'));
    await expect(alert.sendChange('publish', { send: publish })).rejects.toMatchObject({ isDone: true });
  });
});

it.each([
  ['behind a message', () => showScreen('second'), false, 1],
  ['after a lost answer', () => showScreen('second'), true, 1],
  ['not for the next person', () => signedIn(sandbox(), 2), false, 0],
])('what has to happen once the servers have it happens %s', async (of, meanwhile, isLost, times) => {
  sandbox().reply(path, () => meanwhile());
  if (isLost) sandbox().lose(path);
  const after = jest.fn();
  await send({ after, once: { of, act: '发布', records: '公告', found: async () => ({}) } });
  expect([after.mock.calls.length, goOn.mock.calls.length]).toEqual([times, 0]);
});

it.each<[string, boolean, (form: RecordForm<{ text: string }>) => unknown]>([
  ['is saved', false, () => {}],
  ['is saved, as is found out after a lost answer', false, () => sandbox().lose(path)],
  ['is saved as it was before somebody typed on', true, (form) => form.setAttr('text')('更好')],
  ['is refused', true, () => refuse('不行')],
  [
    'has no answer',
    true,
    () => {
      throw offline;
    },
  ],
])('a form that %s behind a message would lose something: %s', async (of, isChanged, meanwhile) => {
  const form = new RecordForm({ text: '' });
  form.setAttr('text')('好');
  sandbox().reply(path, () => {
    showScreen('second');
    meanwhile(form);
  });
  const once = { of, act: '发布', records: '公告', found: async () => !isChanged || undefined };
  await quietly(form.sendChange<unknown>('save', { send: publish, once }));
  expect([sandbox().sent(path).length, form.isChanged]).toEqual([1, isChanged]);
});

it('what one person was asked is not sent for the next', async () => {
  let answer = (_: boolean) => {};
  const asked = new Promise<boolean>((resolve) => {
    answer = resolve;
  });
  const running = send({ before: () => asked });
  await settled();
  signedIn(sandbox(), 2);
  answer(true);
  await running;
  expect([told(), sandbox().sent(path).length]).toEqual([undefined, 0]);
});

describe('once', () => {
  const once = { of: 'notice', act: '发布', records: '公告' };
  const isAsked = () => [alert, alertRepeat].some(({ config }) => config.state);
  const answer = async (agrees: boolean) => {
    await settled();
    expect(isAsked()).toBe(true);
    const { title, contentText } = alert.config;
    agrees ? alert.tapConfirm() : alert.tapCancel();
    await settled();
    return [title, contentText];
  };

  it('a change without an answer asks before a second one, also after a restart', async () => {
    sandbox().reply(path, { code: 500, message: '服务器繁忙' });
    await send({ once });
    expect(told()).toBe('服务器繁忙');
    storage.forget();
    const second = send({ once });
    expect(await answer(false)).toEqual(['上一次发布可能已受理', '再次发布可能重复，\n请先核对公告。']);
    await second;
    expect(sandbox().sent(path)).toHaveLength(1);

    // The refusal of a second one says nothing of the first.
    sandbox().reply(path, { code: 400, message: '不行' });
    const third = send({ once });
    await answer(true);
    await third;
    sandbox().reply(path);
    const fourth = send({ once });
    await answer(true);
    await fourth;
    await send({ once });
    expect([isAsked(), goOn.mock.calls.length, sandbox().sent(path).length]).toEqual([false, 2, 4]);
  });

  it('what the servers refused because the sign-in has ended is not in doubt', async () => {
    // A dialog of the app tells it.
    setLogout(() => true);
    sandbox().reply(path, { code: 403, message: '账号在其他设备登录' });
    await send({ once });
    sandbox().reply(path);
    await send({ once });
    expect([isAsked(), sandbox().sent(path).length]).toEqual([false, 2]);
  });

  it('a gateway that refuses to show the answer says nothing of it', async () => {
    sandbox().reply(path, () => new Response('Forbidden', { status: 403 }));
    await send({ once });
    const second = send({ once });
    expect((await answer(false))[0]).toBe('上一次发布可能已受理');
    await second;
  });

  it('a request that was under way when the app ended is in doubt', async () => {
    const underWay = { once: { ...once, of: 'under way' } };
    send({ ...underWay, send: () => new Promise(() => {}) }, 'before the restart');
    await settled();
    storage.forget();
    send(underWay);
    expect((await answer(false))[0]).toBe('上一次发布可能已受理');
  });

  it('the doubt stands where the browser forbids storage too', async () => {
    storage.forget();
    simulation.answer('keyValue.keys', 'fail');
    sandbox().reply(path, offline);
    await send({ once });
    const second = send({ once });
    expect((await answer(false))[0]).toBe('上一次发布可能已受理');
    await second;
  });

  it('what another tab of the browser has sent is in doubt here too', async () => {
    await storage.get('any');
    await keyValue.set('u1:sent notice|kovan', JSON.stringify(Date.now()));
    const second = send({ once });
    expect((await answer(false))[0]).toBe('上一次发布可能已受理');
    await second;
    await keyValue.remove('u1:sent notice|kovan');
    await send({ once });
    expect([isAsked(), sandbox().sent(path).length]).toEqual([false, 1]);
  });

  it('what was there before proves nothing', async () => {
    const rows = [{ id: 1, text: '好' }];
    const added = addedTo(
      async () => ({ data: [...rows] }),
      ({ text }) => text === '好',
    );
    const row = { once: { ...once, of: 'row', ...added } };
    sandbox().reply(path, offline);
    await send(row);
    expect([told(), goOn.mock.calls.length]).toEqual([unclear, 0]);
    // A second try may be meant for another one.
    rows.push({ id: 2, text: '好' });
    const second = send(row);
    sandbox().reply(path, () => {
      rows.push({ id: 3, text: '好' });
    });
    sandbox().lose(path);
    expect((await answer(true))[0]).toBe('上一次发布可能已受理');
    await second;
    expect([goOn.mock.calls, sandbox().sent(path).length]).toEqual([[[rows[2]]], 2]);
  });

  it('what was there before is known also where that is told only after the request', async () => {
    const rows: { id: number }[] = [];
    const read = jest.fn(async () => ({ data: [...rows] }));
    read.mockImplementationOnce(() => delay(3100).then(() => ({ data: [] })));
    sandbox().reply(path, async () => {
      rows.push({ id: 1 });
      await delay(500);
    });
    sandbox().lose(path);
    await send({ once: { ...once, of: 'late row', ...addedTo(read) } });
    expect(goOn.mock.calls).toEqual([[rows[0]]]);
  });

  it('a change that the servers turn out to have is done', async () => {
    const found = jest.fn().mockResolvedValueOnce(undefined).mockResolvedValue({ data: 7 });
    sandbox().reply(path, offline);
    await send({ once: { ...once, found } });
    expect([told(), goOn.mock.calls.length]).toEqual([unclear, 0]);
    await send({ once: { ...once, found } });
    expect([isAsked(), goOn.mock.calls, sandbox().sent(path).length]).toEqual([false, [[{ data: 7 }]], 1]);
  });

  it('a change that only the next screen would show is told to somebody who has left', async () => {
    const release = sandbox().hold(path);
    const running = send({ done: undefined, once: { ...once, of: 'left' } });
    await settled();
    showScreen('second');
    release();
    await running;
    expect(told()).toBe('发布成功');

    // What was typed still stands on the first screen.
    showScreen('first');
    const again = send({ once: { ...once, of: 'left' } });
    expect((await answer(false))[0]).toBe('上一次发布已成功');
    await again;
    showScreen('third');
    await send({ once: { ...once, of: 'left' } });
    expect([isAsked(), sandbox().sent(path).length]).toEqual([false, 2]);
  });

  it.each([
    ['what was told in another way is done', '', true],
    ['what asks for a payment first is not', false, false],
  ])('%s', async (of, done, asks) => {
    const change = { done: () => done, once: { ...once, of } };
    const release = sandbox().hold(path);
    const running = send(change);
    await settled();
    showScreen('second');
    release();
    await running;
    showScreen('first');
    const again = send(change);
    await settled();
    expect(isAsked()).toBe(asks);
    alert.tapCancel();
    await again;
  });

  it('while the servers are asked whether they have it, nothing is called broken', async () => {
    const broken = () => {
      alert.toast('网络连接错误！', 'fail');
      return Promise.reject(new Failure('', { isNetWorkError: true }));
    };
    const found = jest.fn(async () => ({ data: told() }));
    await send({ send: broken, done: '', once: { ...once, of: 'asked', found } });
    expect(goOn.mock.calls).toEqual([[{ data: undefined }]]);
  });
});
