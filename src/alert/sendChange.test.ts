import { keyValue } from 'kovan-platform/keyValue';
import { simulation } from 'kovan-platform/testing';
import { RecordForm } from 'kovan-state/RecordForm';
import { newRowGuard } from 'kovan-state/repeatGuard';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { toasts } from 'kovan-state/toast';
import { setLogout } from 'kovan-util/api';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { post } from 'kovan-util/service';
import { storage } from 'kovan-util/storage';
import { delay } from 'kovan-util/tools';
import { runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../sandbox/testing';
import { refuse } from '../../sandbox/types';

const sandbox = useSandbox();
assembleStores();
const { alert, alertRepeat, nav, stadium } = rootStore;
const path = 'train/publish';
const publish = post(path, { stadium_id: 101, description: '好' });
const unclearText = '未收到结果，可能已提交';
const offlineError = new TypeError('offline');
const [reload, onResolved] = [jest.fn(), jest.fn()];

const send = (more: object = {}, name = 'publish') =>
  alert
    .sendChange(name, { send: publish, successText: '已发布', reload, ...more })
    .then(onResolved, () => {});

const showScreen = (key: string) =>
  runInAction(() => {
    nav.topRoute = { key, name: 'HomeTab' } as typeof nav.topRoute;
  });

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
  showScreen('first');
  jest.clearAllMocks();
});

it.each([
  ['accepted', undefined, '已发布', 1],
  ['refused', { code: 400, message: '不行' }, '不行', 0],
  ['refused without a reason', { code: 400 }, '操作失败，请稍后再试', 0],
  ['left without a response', offlineError, unclearText, 0],
  ['answered with a server error', { code: 502 }, unclearText, 0],
])('a change that is %s shows a message and reloads', async (_, reply, text, resolvedCalls) => {
  if (reply) sandbox().reply(path, reply);
  // The reload may fail too. Its error must not replace the result of the change.
  reload.mockImplementationOnce(() => reply === offlineError && alert.toast('网络出问题啦~', 'fail'));
  await Promise.all([send(), send()]);
  await settled();
  expect([currentToast(), reload.mock.calls.length, onResolved.mock.calls.length]).toEqual([
    text,
    1,
    resolvedCalls,
  ]);
  expect(sandbox().sent(path)).toHaveLength(1);
});

it('a network error in the reload does not replace the success message', async () => {
  reload.mockImplementationOnce(() => alert.toast('网络连接错误！', 'fail'));
  await send();
  await settled();
  expect(currentToast()).toBe('已发布');
});

it.each([
  ['accepted', undefined, '已发布'],
  ['refused', { code: 400, message: '不行' }, '不行'],
])(
  'a change that is %s after the manager has left shows its message, but does nothing on the next screen',
  async (_, reply, text) => {
    if (reply) sandbox().reply(path, reply);
    const running = send();
    showScreen('second');
    await running;
    expect([currentToast(), reload.mock.calls.length, onResolved.mock.calls.length]).toEqual([text, 1, 0]);
  },
);

it('a refusal is shown even if the previous change got no response', async () => {
  sandbox().reply(path, offlineError, { code: 400, message: '不行' });
  await send();
  await send();
  expect(currentToast()).toBe('不行');
});

it('a change whose check fails is not sent, and the error is shown', async () => {
  await send({
    before: () => Promise.reject('断网'),
    repeatGuard: { key: 'early', action: '发布', shownIn: '公告' },
  });
  expect([currentToast(), sandbox().sent(path).length]).toEqual(['断网', 0]);
});

it('a failure without a code or a text shows a default message', async () => {
  await send({ send: () => publish().then(() => Promise.reject(new Failure())) });
  expect(currentToast()).toBe('操作失败，请稍后再试');
});

it('a change is dropped if the manager leaves the screen during its check', async () => {
  let finishCheck = () => {};
  const before = () =>
    new Promise<void>((resolve) => {
      finishCheck = resolve;
    });
  const running = send({ before });
  await settled();
  showScreen('second');
  finishCheck();
  await running;
  expect([currentToast(), sandbox().sent(path).length, onResolved.mock.calls.length]).toEqual([
    undefined,
    0,
    0,
  ]);
});

describe('a change after the manager has left its screen', () => {
  const slowRead = () => {
    let answer = (_?: unknown) => {};
    const promise = new Promise<any>((resolve) => {
      answer = resolve;
    });
    return { answer, read: () => promise };
  };
  const guard = { key: 'slow', action: '发布', shownIn: '公告' };

  it.each([
    ['it is being checked', (read: () => Promise<any>) => ({ before: read })],
    [
      'its check shows a loading toast',
      (read) => ({ before: () => alert.fetchWith('read', () => ifSameScreen(read())) }),
    ],
    ['the list is being loaded', (read) => ({ repeatGuard: { ...guard, readBefore: read } })],
  ])('does not block the next change of the same name while %s, nor close its toast', async (_, more) => {
    const { answer, read } = slowRead();
    send(more(read));
    await settled();
    await send();
    expect(sandbox().sent(path)).toHaveLength(0);

    showScreen('second');
    await settled();
    expect([alert.loading('publish'), alert.loading('read'), toasts.loading]).toEqual([false, false, null]);
    const release = sandbox().holdReplies(path);
    const next = send({ message: '发布中' });
    await settled();
    // Go back to the first screen before the old check ends: even then it must not affect the new change.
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

  it('blocks other changes of the same name once its request is sent', async () => {
    const release = sandbox().holdReplies(path);
    const running = send({ before: () => true });
    await settled();
    showScreen('second');
    await settled();
    await send();
    release();
    await running;
    expect([currentToast(), sandbox().sent(path).length, onResolved.mock.calls.length]).toEqual([
      '已发布',
      1,
      0,
    ]);
  });

  it('rejects with hasSucceeded if it succeeded', async () => {
    sandbox().reply(path, () => showScreen('second'));
    await expect(alert.sendChange('publish', { send: publish })).rejects.toMatchObject({
      hasSucceeded: true,
    });
  });
});

it.each([
  ['even if another screen has opened meanwhile', () => showScreen('second'), false, 1],
  ['even if the response was lost', () => showScreen('second'), true, 1],
  ['only for the user who made the change', () => signInAs(sandbox(), 2), false, 0],
])('onSuccess runs %s', async (label, meanwhile, isLost, times) => {
  sandbox().reply(path, () => meanwhile());
  if (isLost) sandbox().loseReply(path);
  const after = jest.fn();
  await send({
    onSuccess: after,
    repeatGuard: { key: label, action: '发布', shownIn: '公告', findExisting: async () => ({}) },
  });
  expect([after.mock.calls.length, onResolved.mock.calls.length]).toEqual([times, 0]);
});

it.each<[string, boolean, (form: RecordForm<{ text: string }>) => unknown]>([
  ['is saved', false, () => {}],
  ['is saved, though the response was lost,', false, () => sandbox().loseReply(path)],
  ['is saved, but edited again meanwhile,', true, (form) => form.setAttr('text')('更好')],
  ['is refused', true, () => refuse('不行')],
  [
    'gets no response',
    true,
    () => {
      throw offlineError;
    },
  ],
])(
  'a form that %s while another screen is open has unsaved changes: %s',
  async (label, isChanged, meanwhile) => {
    const form = new RecordForm({ text: '' });
    form.setAttr('text')('好');
    sandbox().reply(path, () => {
      showScreen('second');
      meanwhile(form);
    });
    const guard = {
      key: label,
      action: '发布',
      shownIn: '公告',
      findExisting: async () => !isChanged || undefined,
    };
    await ignoreFailure(form.sendChange<unknown>('save', { send: publish, repeatGuard: guard }));
    expect([sandbox().sent(path).length, form.isChanged]).toEqual([1, isChanged]);
  },
);

it('a change is not sent if another user signs in before it is confirmed', async () => {
  let answer = (_: boolean) => {};
  const confirmation = new Promise<boolean>((resolve) => {
    answer = resolve;
  });
  const running = send({ before: () => confirmation });
  await settled();
  signInAs(sandbox(), 2);
  answer(true);
  await running;
  expect([currentToast(), sandbox().sent(path).length]).toEqual([undefined, 0]);
});

describe('the repeat guard', () => {
  const guard = { key: 'notice', action: '发布', shownIn: '公告' };
  const isPromptOpen = () => [alert, alertRepeat].some(({ config }) => config.state);
  const answerPrompt = async (agrees: boolean) => {
    await settled();
    expect(isPromptOpen()).toBe(true);
    const { title, contentText } = alert.config;
    agrees ? alert.tapConfirm() : alert.tapCancel();
    await settled();
    return [title, contentText];
  };

  it('asks before repeating a change that got no response, even after a restart', async () => {
    sandbox().reply(path, { code: 500, message: '服务器繁忙' });
    await send({ repeatGuard: guard });
    expect(currentToast()).toBe('服务器繁忙');
    storage.forget();
    const second = send({ repeatGuard: guard });
    expect(await answerPrompt(false)).toEqual(['上一次发布可能已受理', '再次发布可能重复，\n请先核对公告。']);
    await second;
    expect(sandbox().sent(path)).toHaveLength(1);

    // The refusal of the repeated attempt doesn't tell whether the first one succeeded: the guard has to ask
    // again.
    sandbox().reply(path, { code: 400, message: '不行' });
    const third = send({ repeatGuard: guard });
    await answerPrompt(true);
    await third;
    sandbox().reply(path);
    const fourth = send({ repeatGuard: guard });
    await answerPrompt(true);
    await fourth;
    await send({ repeatGuard: guard });
    expect([isPromptOpen(), onResolved.mock.calls.length, sandbox().sent(path).length]).toEqual([
      false,
      2,
      4,
    ]);
  });

  it('does not ask about a change that was refused because the sign-in had expired', async () => {
    // Return true, as if the app already showed a dialog about the expired sign-in.
    setLogout(() => true);
    sandbox().reply(path, { code: 403, message: '账号在其他设备登录' });
    await send({ repeatGuard: guard });
    sandbox().reply(path);
    await send({ repeatGuard: guard });
    expect([isPromptOpen(), sandbox().sent(path).length]).toEqual([false, 2]);
  });

  it('asks after a 403 from a gateway, which does not tell whether the change was made', async () => {
    sandbox().reply(path, () => new Response('Forbidden', { status: 403 }));
    await send({ repeatGuard: guard });
    const second = send({ repeatGuard: guard });
    expect((await answerPrompt(false))[0]).toBe('上一次发布可能已受理');
    await second;
  });

  it('asks about a change that was still being sent when the app was closed', async () => {
    const underWay = { repeatGuard: { ...guard, key: 'under way' } };
    send({ ...underWay, send: () => new Promise(() => {}) }, 'before the restart');
    await settled();
    storage.forget();
    send(underWay);
    expect((await answerPrompt(false))[0]).toBe('上一次发布可能已受理');
  });

  it('asks even if the browser forbids storage', async () => {
    storage.forget();
    simulation.answer('keyValue.keys', 'fail');
    sandbox().reply(path, offlineError);
    await send({ repeatGuard: guard });
    const second = send({ repeatGuard: guard });
    expect((await answerPrompt(false))[0]).toBe('上一次发布可能已受理');
    await second;
  });

  it('asks about a change that another tab of the browser has sent', async () => {
    await storage.get('any');
    const hoursAgo = Date.now() - 20 * 60 * 60 * 1000;
    await keyValue.set('u1:sent notice|kovan', JSON.stringify(hoursAgo));
    const second = send({ repeatGuard: guard });
    expect((await answerPrompt(false))[0]).toBe('上一次发布可能已受理');
    await second;
    await keyValue.remove('u1:sent notice|kovan');
    await send({ repeatGuard: guard });
    expect([isPromptOpen(), sandbox().sent(path).length]).toEqual([false, 1]);
  });

  it('does not mistake an older record for the one that was added', async () => {
    const rows = [{ id: 1, text: '好' }];
    const rowGuard = newRowGuard(
      async () => ({ data: [...rows] }),
      ({ text }) => text === '好',
    );
    const row = { repeatGuard: { ...guard, key: 'row', ...rowGuard } };
    sandbox().reply(path, offlineError);
    await send(row);
    expect([currentToast(), onResolved.mock.calls.length]).toEqual([unclearText, 0]);
    // Add a matching record before the second attempt. It proves nothing, since this attempt may be meant to
    // add another one.
    rows.push({ id: 2, text: '好' });
    const second = send(row);
    sandbox().reply(path, () => {
      rows.push({ id: 3, text: '好' });
    });
    sandbox().loseReply(path);
    expect((await answerPrompt(true))[0]).toBe('上一次发布可能已受理');
    await second;
    expect([onResolved.mock.calls, sandbox().sent(path).length]).toEqual([[[rows[2]]], 2]);
  });

  it('recognises the added record even if the list from before the change arrives late', async () => {
    const rows: { id: number }[] = [];
    const read = jest.fn(async () => ({ data: [...rows] }));
    read.mockImplementationOnce(() => delay(3100).then(() => ({ data: [] })));
    sandbox().reply(path, async () => {
      rows.push({ id: 1 });
      await delay(500);
    });
    sandbox().loseReply(path);
    await send({ repeatGuard: { ...guard, key: 'late row', ...newRowGuard(read) } });
    expect(onResolved.mock.calls).toEqual([[rows[0]]]);
  });

  it('treats a change as done if the servers turn out to have it', async () => {
    const findChange = jest.fn().mockResolvedValueOnce(undefined).mockResolvedValue({ data: 7 });
    sandbox().reply(path, offlineError);
    await send({ repeatGuard: { ...guard, findExisting: findChange } });
    expect([currentToast(), onResolved.mock.calls.length]).toEqual([unclearText, 0]);
    await send({ repeatGuard: { ...guard, findExisting: findChange } });
    expect([isPromptOpen(), onResolved.mock.calls, sandbox().sent(path).length]).toEqual([
      false,
      [[{ data: 7 }]],
      1,
    ]);
  });

  it('shows the success after the manager has left, and asks before a repetition on the same screen', async () => {
    const release = sandbox().holdReplies(path);
    const running = send({ successText: undefined, repeatGuard: { ...guard, key: 'left' } });
    await settled();
    showScreen('second');
    release();
    await running;
    expect(currentToast()).toBe('发布成功');

    // Go back to the first screen, which still shows what the manager has typed.
    showScreen('first');
    const again = send({ repeatGuard: { ...guard, key: 'left' } });
    expect((await answerPrompt(false))[0]).toBe('上一次发布已成功');
    await again;
    showScreen('third');
    await send({ repeatGuard: { ...guard, key: 'left' } });
    expect([isPromptOpen(), sandbox().sent(path).length]).toEqual([false, 2]);
  });

  it.each([
    ['asks before repeating a change that succeeded without a toast', '', true],
    ['does not ask if the response said that a payment is required first', false, false],
  ])('%s', async (label, done, isPromptExpected) => {
    const change = { successText: () => done, repeatGuard: { ...guard, key: label } };
    const release = sandbox().holdReplies(path);
    const running = send(change);
    await settled();
    showScreen('second');
    release();
    await running;
    showScreen('first');
    const again = send(change);
    await settled();
    expect(isPromptOpen()).toBe(isPromptExpected);
    alert.tapCancel();
    await again;
  });

  it('hides the network error while checking whether the servers have the change', async () => {
    const failOffline = () => {
      alert.toast('网络连接错误！', 'fail');
      return Promise.reject(new Failure('', { isNetWorkError: true }));
    };
    const findWithToast = jest.fn(async () => ({ data: currentToast() }));
    await send({
      send: failOffline,
      successText: '',
      repeatGuard: { ...guard, key: 'asked', findExisting: findWithToast },
    });
    expect(onResolved.mock.calls).toEqual([[{ data: undefined }]]);
  });
});
